# Runs inside Blender: builds the scene that shoot.ts wrote into a folder and renders it there as negative.exr.
import json
import math
import sys
from array import array
from itertools import accumulate
from pathlib import Path

import bpy
from mathutils import Vector


def linear(color, gain=1):
    channels = [int(color[i:i + 2], 16) / 255 for i in (1, 3, 5)]
    light = [c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in channels]
    return [min(1, c * gain) for c in light] + [1]


def set_up_film(scene, film):
    scene.render.engine = 'CYCLES'
    scene.render.resolution_x = film['width']
    scene.render.resolution_y = film['height']
    scene.render.film_transparent = film.get('transparent', False)

    cycles = scene.cycles
    cycles.device = 'CPU'
    cycles.samples = film['samples']
    cycles.use_adaptive_sampling = True
    cycles.adaptive_threshold = 0.02
    cycles.max_bounces = 5
    cycles.diffuse_bounces = 3
    cycles.glossy_bounces = 3
    cycles.transmission_bounces = 4
    cycles.transparent_max_bounces = 8
    cycles.sample_clamp_indirect = 2.5
    cycles.caustics_reflective = False
    cycles.caustics_refractive = False
    cycles.blur_glossy = 1.5

    # Debian's Blender has no denoiser. Ours (denoise.ts) is led by these passes.
    cycles.use_denoising = False
    scene.view_layers[0].cycles.denoising_store_passes = True
    output = scene.render.image_settings
    output.file_format = 'OPEN_EXR_MULTILAYER'
    output.color_depth = '32'
    output.exr_codec = 'NONE'


def set_up_world(scene, world):
    scene.world = bpy.data.worlds.new('world')
    scene.world.use_nodes = True
    tree = scene.world.node_tree
    feed(tree, tree.nodes['Background'], {'Color': linear(world['color']), 'Strength': world['power']})


def feed(tree, target, inputs):
    """Gives each input of a node its value, or links it to another node's output."""
    for name, value in inputs.items():
        if isinstance(value, bpy.types.NodeSocket):
            tree.links.new(value, target.inputs[name])
        else:
            target.inputs[name].default_value = value


def node(tree, kind, inputs, **settings):
    made = tree.nodes.new('ShaderNode' + kind)
    for name, value in settings.items():
        setattr(made, name, value)
    feed(tree, made, inputs)
    return made.outputs


def mixed(tree, share, first, second):
    return node(tree, 'MixRGB', {'Fac': share, 'Color1': first, 'Color2': second})['Color']


def noise(tree, position, scale, detail, roughness):
    return node(tree, 'TexNoise', {'Vector': position, 'Scale': scale, 'Detail': detail, 'Roughness': roughness})['Fac']


def hand_painted(tree, position, material):
    vary = material.get('vary', 0)
    if not vary:
        return linear(material['color'])
    patches = noise(tree, position, material.get('varyScale', 3), 3, 0.6)
    return mixed(tree, patches, linear(material['color'], 1 - vary), linear(material['color'], 1 + vary))


def tiled(tree, position, color, brick):
    inputs = {
        'Vector': position,
        'Scale': 1,
        'Brick Width': brick['w'],
        'Row Height': brick['h'],
        'Mortar Size': brick.get('gap', 0.004),
        'Mortar': linear(brick['mortar']),
        'Color1': color,
        'Color2': color,
    }
    return node(tree, 'TexBrick', inputs, offset=brick.get('offset', 0))['Color']


def stained(tree, position, color, spot):
    distance = node(tree, 'VectorMath', {0: position, 1: spot['at']}, operation='DISTANCE')['Value']
    fading = {0: distance, 1: 0, 2: spot['radius'], 3: spot['strength'], 4: 0}
    share = node(tree, 'MapRange', fading, interpolation_type='SMOOTHSTEP')[0]
    return mixed(tree, share, color, linear(spot['color']))


def bumped(tree, position, bump):
    if bump['type'] == 'wave':
        inputs = {'Vector': position, 'Scale': bump['scale'], 'Distortion': bump.get('distort', 1.5), 'Detail': 0}
        height = node(tree, 'TexWave', inputs, bands_direction=bump.get('dir', 'Z'))['Fac']
    else:
        height = noise(tree, position, bump['scale'], 1, 0.65)
    inputs = {'Height': height, 'Strength': bump.get('strength', 0.3), 'Distance': bump.get('dist', 0.004)}
    return node(tree, 'Bump', inputs)['Normal']


def painted_surface(tree, material):
    position = node(tree, 'TexCoord', {})['Object']
    stretched = node(tree, 'Mapping', {'Vector': position, 'Scale': material.get('stretch', (1, 1, 1))})[0]
    color = hand_painted(tree, stretched, material)
    if 'brick' in material:
        color = tiled(tree, stretched, color, material['brick'])
    for spot in material.get('spots', []):
        color = stained(tree, position, color, spot)
    inputs = {'Base Color': color}
    if material.get('spots'):
        inputs['Subsurface Color'] = color
    if 'bump' in material:
        inputs['Normal'] = bumped(tree, stretched, material['bump'])
    return inputs


def card_surface(tree, card):
    image = node(tree, 'TexImage', {}, image=bpy.data.images.load(str(card)), extension='EXTEND')
    return {'Base Color': image['Color'], 'Emission': image['Color'], 'Alpha': image['Alpha']}


def make_material(material, card):
    made = bpy.data.materials.new('material')
    made.use_nodes = True
    # Glowing things are only seen and lamps light the set, which is far less noisy.
    made.cycles.sample_as_light = False
    tree = made.node_tree
    shader = tree.nodes['Principled BSDF']
    feed(tree, shader, {
        'Roughness': material.get('rough', 0.75),
        'Specular': material.get('specular', 0.3),
        'Metallic': material.get('metal', 0),
        'Transmission': material.get('glass', 0),
        'IOR': 1.3,
        'Alpha': material.get('alpha', 1),
        'Sheen': material.get('sheen', 0),
        'Subsurface': material.get('sss', 0),
        'Subsurface Color': linear(material.get('sssColor', material['color'])),
        'Subsurface Radius': (0.03, 0.012, 0.006),
        'Emission': linear(material.get('emitColor', material['color'])),
        'Emission Strength': material.get('emit', 0),
    })
    feed(tree, shader, card_surface(tree, card) if 'image' in material else painted_surface(tree, material))
    return made


def make_mesh(batch, geometry):
    def numbers(name, kind):
        start, end = batch[name]
        return array(kind, geometry[start:end])

    corners = numbers('corners', 'f')
    faces = numbers('faces', 'i')
    uv = numbers('uv', 'f')
    # A triangle comes as four numbers too, the last one below 0.
    sizes = [3 if last < 0 else 4 for last in faces[3::4]]

    mesh = bpy.data.meshes.new('mesh')
    mesh.vertices.add(len(corners) // 3)
    mesh.vertices.foreach_set('co', corners)
    mesh.loops.add(sum(sizes))
    mesh.loops.foreach_set('vertex_index', [corner for corner in faces if corner >= 0])
    mesh.polygons.add(len(sizes))
    mesh.polygons.foreach_set('loop_start', [0, *accumulate(sizes)][:-1])
    mesh.polygons.foreach_set('loop_total', sizes)
    mesh.polygons.foreach_set('use_smooth', [batch['smooth']] * len(sizes))
    if uv:
        mesh.uv_layers.new().data.foreach_set('uv', uv)
    mesh.update(calc_edges=True)
    mesh.validate()
    return mesh


def put(scene, data):
    thing = bpy.data.objects.new(data.name, data)
    scene.collection.objects.link(thing)
    return thing


def aim(thing, at, to):
    thing.location = at
    thing.rotation_euler = (Vector(to) - Vector(at)).to_track_quat('-Z', 'Y').to_euler()


def add_batch(scene, batch, geometry, card):
    mesh = make_mesh(batch, geometry)
    mesh.materials.append(make_material(batch['material'], card))
    thing = put(scene, mesh)
    thing.visible_shadow = batch['shadow']
    if batch['bevel']:
        bevel = thing.modifiers.new('bevel', 'BEVEL')
        bevel.width = batch['bevel']
        bevel.segments = 2
        bevel.limit_method = 'ANGLE'


def add_lamp(scene, lamp):
    light = bpy.data.lights.new('lamp', lamp['type'])
    light.energy = lamp['power']
    light.color = linear(lamp['color'])[:3]
    if lamp['type'] == 'AREA':
        light.shape = 'RECTANGLE'
        light.size, light.size_y = lamp['size']
    elif lamp['type'] == 'SUN':
        light.angle = lamp['soft']
    else:
        light.shadow_soft_size = lamp['soft']
    if lamp['type'] == 'SPOT':
        light.spot_size = math.radians(lamp['angle'])
        light.spot_blend = lamp['blend']
    thing = put(scene, light)
    thing.visible_camera = False
    aim(thing, lamp['at'], lamp['to'])


def add_camera(scene, camera):
    optics = bpy.data.cameras.new('camera')
    optics.sensor_fit = 'VERTICAL'
    optics.sensor_height = 36
    optics.lens = camera['lens']
    optics.shift_y = camera.get('shift', 0)
    optics.clip_start = 0.01
    if 'fstop' in camera:
        optics.dof.use_dof = True
        optics.dof.aperture_fstop = camera['fstop']
        optics.dof.focus_distance = (Vector(camera.get('focus', camera['to'])) - Vector(camera['at'])).length
    scene.camera = put(scene, optics)
    aim(scene.camera, camera['at'], camera['to'])
    scene.camera.rotation_euler.rotate_axis('Z', math.radians(camera.get('roll', 0)))


def render(folder):
    stage = json.loads((folder / 'scene.json').read_text(encoding='utf-8'))
    geometry = (folder / 'geometry.bin').read_bytes()
    bpy.ops.wm.read_factory_settings(use_empty=True)
    scene = bpy.context.scene
    set_up_film(scene, stage['film'])
    set_up_world(scene, stage['world'])
    for index, batch in enumerate(stage['meshes']):
        add_batch(scene, batch, geometry, folder / f'card-{index}.png')
    for lamp in stage['lamps']:
        add_lamp(scene, lamp)
    add_camera(scene, stage['camera'])
    scene.render.filepath = str(folder / 'negative.exr')
    bpy.ops.render.render(write_still=True)


render(Path(sys.argv[-1]))
