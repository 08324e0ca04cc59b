/**
 * From 21:27 to 00:01 the school takes over her phone, one notice after another: wallet, health, the second chapter
 * of the rules, her identity, the shop. Each step waits until she has looked at what the last one announced.
 */
import { HG_ID } from '../../cast/chats'
import { addPictures } from '../../phone/chats/message'
import { CAMPUS_CONFIG } from '../../phone/config'
import { isOpen } from '../../phone/navigation'
import { at, type Route, sameRoute } from '../../phone/routes'
import { state } from '../../phone/session'
import { now } from '../../runtime/clock'
import { pacedChat } from '../../story/chat/paced-chat'
import { type Checkpoint, captureStoryNode } from '../../story/checkpoints'
import { amend, segment } from '../../story/segment'
import { inMs, reached, setClock, setMoment } from '../../story/time'
import { callToTheGroup } from './help-group'
import { REACTIONS } from './night-posts.script'
import {
  CAMPUS_NOTICES,
  LIFE_POST,
  NIGHT_CHAT,
  type NightServicesRecord,
  ROOF,
  RULES_POST,
} from './night-services.script'

const WAIT = { life: 1000, wallet: 4000, identity: 60_000, identityOnceRead: 25_000, commentsClose: 12_000 }

const SUPPLY_OPENING: Checkpoint = { id: 'day0-supply-opening', title: '物资中心开启' }

const nightChat = pacedChat({
  prefix: 'ns',
  chat: HG_ID,
  scripts: NIGHT_CHAT,
  fields: { step: 'nightStep', due: 'nightDue', read: 'nightReadStarted' },
  running: (night) => (night.nightStarted && !night.rules ? 'night' : undefined),
  calls: callToTheGroup,
  on: { midnight: publishChapterTwo },
})

export const nightServices = segment('nightServices', {
  setUp: () => addPictures(({ nsRoof }) => (nsRoof ? ROOF : undefined)),
  starts: () => true,
  defaults: {
    banner: null,
    life: false,
    lifeDue: null,
    healthUnlocked: false,
    healthSeen: false,
    nightStarted: false,
    nightStep: 0,
    nightDue: null,
    rules: false,
    rulesRead: false,
    rulesReturned: false,
    reactionStep: 0,
    commentsClosed: false,
    identityReady: false,
    identityConfirmed: false,
  },
  plays: [nightChat],
  checkpoints: [SUPPLY_OPENING],
  beat,
  settle(night) {
    if (state.story.helpGroup?.phase === 'done') night.lifeDue ??= inMs(WAIT.life)
    if (night.healthUnlocked && !night.nightStarted && isOpen('health')) startNightChat(night)
  },
  opened(night, route, from) {
    if (sameRoute(route, LIFE_POST)) readLifePost(night)
    if (sameRoute(route, RULES_POST)) readChapterTwo(night)
    if (sameRoute(from, RULES_POST) && route.view === 'wall') night.rulesReturned = true
  },
  sealed: (night, app) =>
    (app === 'health' && !night.healthUnlocked) || (app === 'logistics' && !night.productsUpdated),
  awaits,
  notice(night) {
    if (!night.banner) return
    const clear = () => amend(night, { banner: null })
    return { id: `ns-${night.banner}`, cold: true, icon: 'wall', ...CAMPUS_NOTICES[night.banner], clear }
  },
})

function beat(night: NightServicesRecord) {
  if (!night.life && reached(night.lifeDue)) beginLifeSupport(night)
  if (!night.walletNotified && reached(night.walletNoticeDue)) announce(night, 'wallet', { walletNotified: true })
  if (reached(night.healthUnlockDue)) {
    announce(night, 'health', { healthUnlockDue: null, healthUnlocked: true, healthEntryVersion: 1 })
  }
  if (!night.identityReady && isIdentityDue(night)) {
    setClock('00:01')
    announce(night, 'identity', { identityReady: true })
  }
  if (reached(night.productDue)) {
    announce(night, 'products', { productDue: null, productsUpdated: true })
    captureStoryNode(SUPPLY_OPENING.id, { route: at('home') })
  }
}

function awaits(night: NightServicesRecord): Route | undefined {
  if (!night.life || night.identityConfirmed) return
  if (night.identityReady) return at('ns-identity')
  if (night.rules) return night.rulesRead ? undefined : RULES_POST
  if (night.healthUnlocked) return night.healthSeen ? undefined : at('health')
  if (night.walletPaymentConfirmed) return
  if (night.walletNotified) return at('wallet')
  return night.lifeReadAt ? undefined : LIFE_POST
}

function announce(
  night: NightServicesRecord,
  banner: keyof typeof CAMPUS_NOTICES,
  change: Partial<NightServicesRecord>,
) {
  amend(night, { ...change, banner })
}

function beginLifeSupport(night: NightServicesRecord) {
  const inventory = [{ id: 'starter-noodles', name: '桶装泡面', quantity: 1, category: '食品' }]
  amend(state.game, { wallet: 0, health: 100, spirit: CAMPUS_CONFIG.initialState.spirit, inventory })
  state.cart = {}
  state.story.starterSuppliesRemoved = true
  setClock('21:27')
  announce(night, 'life', { life: true })
}

function readLifePost(night: NightServicesRecord) {
  night.lifeReadAt ??= now()
  night.walletNoticeDue ??= inMs(WAIT.wallet)
}

function startNightChat(night: NightServicesRecord) {
  amend(night, { healthSeen: true, nightStarted: true })
  nightChat.start(night, 'night')
}

function publishChapterTwo(night: NightServicesRecord) {
  setMoment('2045-09-08', '00:00')
  announce(night, 'rules', { rules: true, identityAt: inMs(WAIT.identity) })
}

function readChapterTwo(night: NightServicesRecord) {
  night.rulesRead = true
  night.reactionStartedAt ??= now()
  night.closeAt ??= inMs(WAIT.commentsClose)
  night.identityFallbackAt ??= inMs(WAIT.identityOnceRead)
}

const isIdentityDue = (night: NightServicesRecord) =>
  reached(night.identityFallbackAt) ||
  (night.rulesReturned && night.reactionStep === REACTIONS.length && reached(night.identityAt))
