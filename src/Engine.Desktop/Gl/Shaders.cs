namespace Engine.Desktop;

/// <summary>The one light model of room, goods, people and street.
/// Colours become sRGB in the shader, so blending happens in sRGB.</summary>
static class Shaders
{
    const string Common = """
        layout(std140) uniform View {
          mat4 viewProjection;
          vec4 eye;                                 // where it is; how much narrower than usual it sees
          vec4 sun, sky, equator, ground, key;      // light of the hour, drawn towards its own grey
          vec4 street, sunLight, fogColor;
          vec4 fog;                                 // start, 1 / length; of the veil: start, most
          vec4 lamps;                               // shop, street; where the eye looks: x and y for each z
        };
        #ifdef DAY
        #define night vec4(0., 0., lamps.zw)
        #else
        #define night lamps
        #endif
        // linear to sRGB and back, without powers
        vec3 shown(vec3 c){
          vec3 a = sqrt(max(c, 0.)), b = sqrt(a), d = sqrt(b);
          return 0.662*a + 0.6841*b - 0.3236*d - 0.02254*c;
        }
        // The same up to 1 with one root in place of three, and never half a step of a screen's 255 apart.
        vec3 shownPaint(vec3 c){
          vec3 a = sqrt(max(c, 0.));
          return max(((((0.46268*a - 1.49172)*a + 1.91149)*a - 1.34874)*a + 1.50491)*a - 0.03877, 0.);
        }
        vec3 linear(vec3 c){ return c*(c*(c*0.3053 + 0.6822) + 0.0125); }

        bool outdoors(vec3 p){ return (p.z > 0.06 || p.z < -20.) && p.y > -20.; }        // behind the shop rises the town's hill

        // How brightly something shines out there by itself: lamps as it gets dark,
        // windows (4 and more, see `Lighting.Window`) one after the other.
        float lamplit(float glow){ return night.y*(glow < 4. ? glow : 0.8*smoothstep(0., 0.03, night.y + 4. - glow)); }

        // Sun and sky on a face; w tells how far it is turned to the key: top > front > near side > far side > underside.
        vec4 daylit(vec3 n, bool outside){
          float k = smoothstep(-0.45, 0.85, dot(vec3(n.xy, -abs(n.z)), key.xyz));
          if (outside) k = 0.3 + 0.7*k;                             // a whole sky lights the houses' far sides
          vec3 ambient = equator.rgb + 0.5*(sky.rgb - equator.rgb)*max(n.y, 0.) + 0.6*(ground.rgb - equator.rgb)*max(-n.y, 0.);
          vec3 light = 0.90*(ambient*mix(vec3(1.02, 0.94, 1.22), vec3(1.), k) + sun.rgb*k);
          return vec4(outside ? light*street.rgb*(1. - 0.10*max(n.y, 0.)) : light*(1. - 0.54*night.x), k);
        }
        // What the room adds: the pools of its lamps, and feet that stand in soft shade.
        vec3 roomlit(vec3 light, vec3 p, vec3 n){
          float storey = p.y < -20. ? -194. : floor((p.y + 0.1)/3.6);                          // the flat is one, however high its walls
          float height = p.y - 3.6*storey;                                                     // over its floor
          vec3 l = vec3(2.7*round((p.x - 0.7)/2.7) + 0.7 - p.x, 2.3 - height, -1.9 - p.z);     // to the nearest ceiling lamp of the row
          float q = dot(l, l), shaded = clamp(2.8 - 0.9*height, 0.2, 1.);                      // their shades keep the wall on top quiet
          float lamp = max(0.35 + 0.65*dot(n, l)*inversesqrt(q), 0.)/(0.9 + q*0.75)*shaded;
          #ifdef SKIN
          const float from = 0.4, share = 1.;
          #else
          const float from = -0.9, share = 0.72;
          #endif
          // a second row, over whoever looks in, lights faces, and things in front less
          float pool = 1. - 0.55*l.x*l.x, facing = max(0.06 + 0.16*dot(n, vec3(0., 0.62, -0.78)), 0.);
          lamp += share*clamp(from - p.z, 0., 2.2)*facing*(0.65 + 0.55*pool*pool);
          light += vec3(1.0, 0.77, 0.52)*((lamp*1.34 + 0.06)*night.x);
          // what stands at the wall steps back a little, and people stay people
          #ifndef SKIN
          light *= 1. - vec3(0.10, 0.16, 0.20)*(night.x*clamp(1.07 + 0.71*p.z, 0., 1.));
          #endif
          light *= mix(vec3(0.80, 0.77, 0.84), vec3(1.), smoothstep(-0.1, 1.0, height + max(n.y, 0.)*0.36));
          // the room behind its panes, seen from the street
          if (eye.z > 0.) return light*mix(vec3(0.62, 0.66, 0.66), vec3(1.50, 1.16, 0.80), night.y);
          // one warm light lies where we look; towards the picture's rim the room grows quiet: cool by day, honey under its lamps
          vec2 aside = ((p.xy - eye.xy)/max(p.z - eye.z, 1.) - night.zw)*eye.w;
          vec3 rim = vec3(0.87, 0.87, 0.89) - night.x*vec3(0.11, 0.17, 0.22);
          return light*mix(vec3(1.04, 1.01, 0.97), rim, smoothstep(0.06, 0.95, dot(aside*aside, vec2(2.1, 3.2))));
        }
        vec4 lit(vec3 p, vec3 n, float glow){
          bool outside = outdoors(p);
          vec4 light = daylit(n, outside);
          if (!outside) light.rgb = roomlit(light.rgb, p, n);
          vec3 own = outside ? lamplit(glow)*vec3(1.26, 0.94, 0.60) : vec3(glow*night.x);      // what shines in the street is lit by lamps
          return vec4(light.rgb + own, light.w);
        }
        // The shop's windows light who passes by, and less far what stands there, while its lamps burn.
        vec3 windowlit(float z, float strength, float reach){
          return vec3(1.0, 0.74, 0.46)*strength*min(night.y, 1.4*night.x)*smoothstep(0.15, 0.5, night.y)*(1. - smoothstep(0.4, reach, z));
        }

        // What paint gives back of each colour of light: shade grows richer, not greyer.
        vec3 answer(vec3 albedo, float turned, float rich){
          return albedo*mix(mix(vec3(1.), albedo/max(max(albedo.r, albedo.g), max(albedo.b, 0.001)), rich), vec3(1.), turned);
        }
        vec3 boosted(vec3 c){ return max(mix(vec3(dot(c, vec3(0.2126, 0.7152, 0.0722))), c, 1.18), 0.); }
        vec3 toned(vec3 albedo, vec4 l, float rich){ return boosted(answer(albedo, l.w, rich)*l.rgb); }

        // People; alpha marks living skin: the light's own hue counts half there, its shade turns to blood, not to violet.
        vec3 alive(vec4 albedo, vec4 l){
          float grey = dot(l.rgb, vec3(0.2126, 0.7152, 0.0722));
          l.rgb = mix(l.rgb, grey*vec3(1.10, 0.98, 0.90), 0.6*albedo.a);
          return toned(albedo.rgb, l, 0.30 + 0.18*albedo.a);
        }
        // The light that catches their upper edges; dark hair stays readable.
        vec3 edge(vec3 albedo, vec3 p, vec3 n){
          float away = 1. - max(dot(n, normalize(eye.xyz - p)), 0.);
          vec3 light = mix(sun.rgb*0.34, vec3(1.0, 0.70, 0.40)*0.42, night.x);
          return (0.25 + 0.75*albedo)*light*(smoothstep(0.50, 0.95, away)*smoothstep(-0.1, 0.6, n.y));
        }

        // Fog, a soft shoulder in place of burnt white, sRGB.
        vec3 settled(vec3 c, float haze){
          c = mix(c, fogColor.rgb, haze);
          return shownPaint(mix(c, 1. - 0.0225/max(c - 0.7, 0.15), step(0.85, c)));
        }
        """;

    const string WorldVertex = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec2 uv;
        layout(location = 8) in vec4 rowX;
        layout(location = 9) in vec4 rowY;
        layout(location = 10) in vec4 rowZ;
        layout(location = 11) in vec4 tint;
        #ifdef SKIN
        layout(location = 4) in float hold;
        uniform samplerBuffer pose;
        #endif
        uniform vec2 tiling;
        out vec4 paint;
        #ifdef SMOOTH
        flat out vec3 corner;
        #endif
        #ifdef PRINTED
        out vec2 place;
        #endif
        #ifdef GLOW
        out float dark;
        #endif
        #ifdef DEEP
        out vec3 at, facing;
        out vec4 light;
        out float haze;
        #else
        vec3 at, facing;
        vec4 light;
        float haze;
        #endif
        void main(){
          vec4 p = vec4(position, 1.);
        #ifdef SKIN
          int row = int(rowX.x + hold);
          vec4 x = texelFetch(pose, row), y = texelFetch(pose, row + 1), z = texelFetch(pose, row + 2);
          at = vec3(dot(x, p), dot(y, p), dot(z, p));
          facing = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
        #else
          at = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
          // stretched things keep their normals upright
          vec3 x = cross(rowY.xyz, rowZ.xyz), y = cross(rowZ.xyz, rowX.xyz), z = cross(rowX.xyz, rowY.xyz);
          facing = vec3(dot(x, normal), dot(y, normal), dot(z, normal));
          #ifdef MIRRORED
          facing = -facing;
          #endif
        #endif
          haze = clamp((distance(at, eye.xyz) - fog.x)*fog.y, 0., 1.);
          // from the shop, the street lies behind a little air: the room and whoever comes stand out
          #ifndef SKIN
          if (eye.z < 0. && eye.y < 3.4) haze = max(haze, 0.10*smoothstep(2.0, 6.0, at.z));
          #endif
          // by day a breath of air lies between the shelves at the wall and whoever stands before them
          #if !defined(SKIN) && !defined(FINE)
          float breath = 0.10*(1. - night.x)*clamp(-1. - 0.25*eye.z, 0., 1.);
          if (at.z < 0.06 && fog.y > 0.) haze = max(haze, breath*smoothstep(-0.7, -0.45, at.z));
          #endif
          float veil = fog.w*smoothstep(fog.z, fog.z + 1.2, distance(at, eye.xyz));            // in a close-up the room steps back
          #ifdef SKIN
          veil *= 0.25;                                                                        // and people stay people
          #endif
          haze = max(haze, veil);
        #ifdef TOON
          facing = normalize(facing);
          paint = vec4(color.rgb*tint.rgb, color.a);
          // violet light makes mud of yellow walls: at dusk they turn rose, while lemons stay lemons and apples green
          #if !defined(SKIN) && !defined(FINE)
          if (outdoors(at) && color.a == 0. && paint.r > paint.g){
            float yellow = max(1. - paint.b/max(paint.g, 0.001), 0.);
            paint.b *= 1. + 1.3*night.y*yellow*yellow;
          }
          #endif
          #ifdef SKIN
          light = lit(at, facing, 0.);
          if (at.z > 0.06) light.rgb += windowlit(at.z, eye.z > 0. ? 0.3 : 0.95, 3.0);         // seen from the street, the evening stays one
          #elif defined(FINE)
          light = daylit(facing, false);
          #else
          light = lit(at, facing, color.a);
          if (at.z > 0.06) light.rgb += windowlit(at.z, eye.z > 0. ? 0.42 : 0.75, 3.6);
          #endif
          #if defined(FINE) && !defined(PRINTED)
          paint.rgb = answer(paint.rgb, light.w, 0.30);
          #endif
          #if defined(SKIN) && !defined(DEEP)
          paint = vec4(settled(alive(paint, light) + edge(paint.rgb, at, facing), haze), tint.a);
          #elif !defined(DEEP)
          paint = vec4(settled(toned(paint.rgb, light, 0.30), haze), tint.a);
          #endif
        #elif defined(SPRITE)
          paint = color*tint;
          paint.rgb = mix(paint.rgb, shown(fogColor.rgb), veil);                               // what is pinned to the room steps back with it
        #elif defined(GLOW)
          paint = vec4(shown(color.rgb*tint.rgb)*(tint.a*(1. - haze)), color.a);
          dark = outdoors(at) ? night.y : night.x;
          if (color.a >= 4.) { paint.a = 1.; dark = lamplit(color.a); }
        #else
          paint = vec4(shown(color.rgb*tint.rgb), tint.a);
          #if defined(SHADE) && !defined(PRINTED)
          paint.rgb = mix(vec3(1.), paint.rgb, paint.a);
          #endif
        #endif
        #ifdef SMOOTH
          corner = paint.rgb;
        #endif
        #ifdef PRINTED
          place = uv*tiling;
        #endif
          gl_Position = viewProjection*vec4(at, 1.);
        }
        """;

    // Most things come finished from their corners. Walls and printed faces are DEEP: their pixels are worked out one by one.
    const string WorldFragment = """
        in vec4 paint;
        #ifdef SMOOTH
        flat in vec3 corner;
        // At a smoothed edge a pixel's middle lies beside its face, and narrow round ones would take light from far beyond them:
        // the steeper the colour, the nearer it stays to that of a corner.
        vec3 within(vec3 colour){
          vec3 slope = fwidth(colour);
          float away = 0.07/max(max(slope.r, slope.g), max(slope.b, 0.001));
          return clamp(colour, corner - away, corner + away);
        }
        #else
        #define within(colour) colour
        #endif
        #ifdef PRINTED
        in vec2 place;
        uniform sampler2D map;
        #endif
        #ifdef GLOW
        in float dark;
        #endif
        #ifdef DEEP
        in vec3 at, facing;
        in vec4 light;
        in float haze;
        #endif
        out vec4 result;
        void main(){
        #ifdef PRINTED
          vec4 print = texture(map, place);
          vec3 ink = print.rgb/max(print.a, 0.004);        // pictures come premultiplied
        #else
          const vec4 print = vec4(1.);
          const vec3 ink = vec3(1.);
        #endif

        #if defined(SHADE) && defined(PRINTED)
          result = vec4(mix(vec3(1.), paint.rgb*ink, paint.a*print.a), 1.);
        #elif defined(SHADE)
          result = vec4(paint.rgb, 1.);
        #elif defined(GLOW)
          // lamps shine in the dark, beams with the sun
          result = vec4(paint.rgb*ink*print.a*(paint.a > 0.0001 ? vec3(paint.a*dark) : sunLight.rgb), 0.);
        #elif !defined(DEEP)
          result = vec4(within(paint.rgb)*ink, 1.)*(paint.a*print.a);
        #else
          vec4 albedo = paint;
          #ifdef PRINTED
          albedo.rgb *= mix(vec3(1.), linear(ink), print.a);
          #endif
          #ifdef SKIN
          vec3 c = alive(albedo, light) + edge(albedo.rgb, at, normalize(facing));
          #elif defined(FINE)
          vec3 n = normalize(facing);
          vec3 here = roomlit(light.rgb, at, n) + albedo.a*night.x;
            #ifdef PRINTED
            vec3 c = toned(albedo.rgb, vec4(here, light.w), 0.30);
            #else
            vec3 c = boosted(albedo.rgb*here);
            #endif
          #else
          vec3 c = toned(albedo.rgb, light, 0.30);
          #endif
          result = vec4(settled(c, haze), 1.);
        #endif
        }
        """;

    const string QuadVertex = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        layout(location = 2) in vec2 uv;
        uniform mat4 toScreen;
        out vec4 paint;
        out vec2 place;
        void main(){ paint = color; place = uv; gl_Position = toScreen*vec4(position, 1.); }
        """;

    // Letters carry their softness and weight in the whole part of their place; plain colour has none.
    const string QuadFragment = """
        in vec4 paint;
        in vec2 place;
        out vec4 result;
        uniform sampler2D map;
        uniform sampler2D letters;
        uniform float taller;                       // how much the whole atlas is than the rows that are here

        vec4 letter(){
          vec2 code = floor(place), slope = fwidth(place);
          float field = textureLod(letters, (place - code)*vec2(1., taller), 0.).r;
          float soft = max(max(slope.x, slope.y)*128., code.y/64.);
          return vec4(paint.rgb, 1.)*(paint.a*clamp((field - 0.5 + (code.x - 64.)/128.)/soft + 0.5, 0., 1.));
        }
        vec4 plain(){ return vec4(paint.rgb, 1.)*paint.a; }

        void main(){
        #if defined(LETTERS)
          result = letter();
        #elif defined(PICTURES)
          result = texture(map, place)*plain();
        #elif defined(COLOURS)
          result = plain();
        #else
          result = place.x >= 64. ? letter() : plain();
        #endif
        }
        """;

    /// <summary>A picture laid over the screen, pixel on pixel.</summary>
    internal static readonly (string Vertex, string Fragment) Overlay =
    (
        """
        #version 330 core
        layout(location = 0) in vec2 corner;
        void main(){ gl_Position = vec4(corner, 0., 1.); }
        """,
        """
        #version 330 core
        uniform sampler2D map;
        out vec4 result;
        void main(){ result = texelFetch(map, ivec2(gl_FragCoord.xy), 0); }
        """
    );

    internal static (string Vertex, string Fragment) World(string features)
    {
        string head = "#version 330 core\n" + features + Common + "\n";
        return (head + WorldVertex, head + WorldFragment);
    }

    /// <summary>The shader for quads with one feature: LETTERS, PICTURES, COLOURS or both letters and colours (INKS).
    /// So it costs half: software drawing takes both sides of a branch.</summary>
    internal static (string Vertex, string Fragment) Quads(string feature)
    {
        string head = $"#version 330 core\n#define {feature}\n";
        return (head + QuadVertex, head + QuadFragment);
    }
}
