/** One bar for whatever takes its time: a ride, the tea, the years, a replay. */
import './progress-line.css'

export const ProgressLine = ({ label, value, max }: { label: string; value: number; max: number }) => (
  <div class="progress-line" role="progressbar" aria-label={label} aria-valuemax={max} aria-valuenow={value}>
    <i style={{ width: `${(value / max) * 100}%` }} />
  </div>
)
