namespace Engine.Desktop;

/// The one light model of room, goods, people and street. Colours become sRGB in the shader, so blending happens in sRGB.
static class Shaders
{
    const string Common = """
        layout(std140) uniform View {
          mat4 viewProjection;
          vec4 eye;
          vec4 sun, sky, equator, ground, key;      // light of the hour, drawn towards its own grey
          vec4 street, sunLight, fogColor;
          vec4 fog;                                 // start, 1 / length
          vec4 night;                               // shop, street
        };
        // linear to sRGB and back, without powers
        vec3 shown(vec3 c){ vec3 a = sqrt(max(c, 0.)), b = sqrt(a), d = sqrt(b); return 0.662*a + 0.6841*b - 0.3236*d - 0.02254*c; }
        vec3 linear(vec3 c){ return c*(c*(c*0.3053 + 0.6822) + 0.0125); }

        // Light on a point; w tells how far it is turned to the key: top > front > near side > far side > underside.
        vec4 lit(vec3 p, vec3 n, float glow){
          bool outside = p.z > 0.06 && p.y > -20.;
          float k = smoothstep(-0.45, 0.85, dot(vec3(n.xy, -abs(n.z)), key.xyz));
          vec3 ambient = equator.rgb + 0.5*(sky.rgb - equator.rgb)*max(n.y, 0.) + 0.6*(ground.rgb - equator.rgb)*max(-n.y, 0.);
          vec3 light = 0.90*(ambient*mix(vec3(1.02, 0.94, 1.22), vec3(1.), k) + sun.rgb*k);
          if (outside) light *= street.rgb*(1. - 0.10*max(n.y, 0.));
          else {
            float height = p.y - 3.6*floor((p.y + 0.1)/3.6);                                     // over the storey's floor
            vec3 l = vec3(2.7*round((p.x - 0.7)/2.7) + 0.7 - p.x, 2.3 - height, -1.5 - p.z);     // to the nearest ceiling lamp of the row
            float q = dot(l, l), lamp = max(0.35 + 0.65*dot(n, l)*inversesqrt(q), 0.)/(0.4 + q*0.85);
            light = light*(1. - 0.54*night.x) + vec3(1.0, 0.74, 0.45)*(lamp*1.34 + 0.06)*night.x;
            light *= mix(vec3(0.80, 0.77, 0.84), vec3(1.), smoothstep(-0.1, 1.0, height + max(n.y, 0.)*0.36));   // feet stand in soft shade
            if (eye.z > 0.) light *= mix(vec3(0.62, 0.66, 0.66), vec3(1.1, 0.95, 0.80), night.y);                // the room behind its panes, seen from the street
          }
          return vec4(light + glow*(outside ? night.y : night.x), k);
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
        layout(location = 4) in vec4 bones;
        layout(location = 5) in vec4 weights;
        uniform samplerBuffer pose;
        #endif
        uniform vec2 tiling;
        out vec3 at, facing;
        out vec4 paint, light;
        out vec2 place;
        out float haze;
        #ifdef BLENDED
        out float cover;
        #endif
        void main(){
          vec4 p = vec4(position, 1.);
        #ifdef SKIN
          int first = int(rowX.x), bone = first + int(bones.x)*3;
          vec4 x = texelFetch(pose, bone)*weights.x, y = texelFetch(pose, bone + 1)*weights.x, z = texelFetch(pose, bone + 2)*weights.x;
          if (weights.x < 0.999) {
            bone = first + int(bones.y)*3;
            x += texelFetch(pose, bone)*weights.y; y += texelFetch(pose, bone + 1)*weights.y; z += texelFetch(pose, bone + 2)*weights.y;
            bone = first + int(bones.z)*3;
            x += texelFetch(pose, bone)*weights.z; y += texelFetch(pose, bone + 1)*weights.z; z += texelFetch(pose, bone + 2)*weights.z;
            bone = first + int(bones.w)*3;
            x += texelFetch(pose, bone)*weights.w; y += texelFetch(pose, bone + 1)*weights.w; z += texelFetch(pose, bone + 2)*weights.w;
          }
          at = vec3(dot(x, p), dot(y, p), dot(z, p));
          facing = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
        #else
          at = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
          // stretched things keep their normals upright
          facing = vec3(dot(cross(rowY.xyz, rowZ.xyz), normal), dot(cross(rowZ.xyz, rowX.xyz), normal), dot(cross(rowX.xyz, rowY.xyz), normal));
          #ifdef MIRRORED
          facing = -facing;
          #endif
        #endif
          paint = color;
        #if defined(TOON) || defined(GLASS)
          facing = normalize(facing);
          paint.rgb *= tint.rgb;
          #ifdef SKIN
          light = lit(at, facing, 0.);
          if (at.z > 0.06) light.rgb += vec3(1.0, 0.70, 0.42)*0.62*night.y*(1. - smoothstep(0.4, 3.0, at.z));    // the shop's windows light who passes by
          #elif !defined(FINE)
          light = lit(at, facing, color.a);
          #endif
          #ifdef BLENDED
          cover = tint.a;
          #endif
        #else
          light = tint;
        #endif
          place = uv*tiling;
          haze = clamp((distance(at, eye.xyz) - fog.x)*fog.y, 0., 1.);
          gl_Position = viewProjection*vec4(at, 1.);
        }
        """;

    const string WorldFragment = """
        in vec3 at, facing;
        in vec4 paint, light;
        in vec2 place;
        in float haze;
        #ifdef BLENDED
        in float cover;
        #else
        const float cover = 1.;
        #endif
        out vec4 result;
        #ifdef PRINTED
        uniform sampler2D map;
        #endif
        void main(){
        #ifdef PRINTED
          vec4 print = texture(map, place);
          vec3 ink = print.rgb/max(print.a, 0.004);        // pictures come premultiplied
        #else
          vec4 print = vec4(1.);
          vec3 ink = vec3(1.);
        #endif

        #if defined(SKY)
          result = vec4(shown(paint.rgb*light.rgb)*ink, 1.)*(light.a*print.a);
        #elif defined(SHADE)
          result = vec4(mix(vec3(1.), shown(paint.rgb*light.rgb)*ink, light.a*print.a), 1.);
        #elif defined(GLOW)
          bool lamp = paint.a > 0.;                         // lamps shine at night, beams with the sun
          vec3 strength = lamp ? vec3(paint.a*(at.z > 0.06 && at.y > -20. ? night.y : night.x)) : sunLight.rgb;
          result = vec4(shown(paint.rgb*light.rgb)*ink*strength*(light.a*print.a*(1. - haze)), 0.);
        #elif defined(SPRITE)
          result = vec4(paint.rgb*light.rgb*ink, 1.)*(paint.a*light.a*print.a);
        #else
          vec3 albedo = paint.rgb;
          #ifdef FINE
          vec4 l = lit(at, normalize(facing), paint.a);
          #else
          vec4 l = light;
          #endif
          #ifdef PRINTED
          albedo *= mix(vec3(1.), linear(ink), print.a);
          #endif
          float rich = 0.30;
          #ifdef SKIN
          // living skin: the light's own hue counts half, its shade turns to blood, not to violet
          float skin = paint.a, grey = dot(l.rgb, vec3(0.2126, 0.7152, 0.0722));
          l.rgb = mix(l.rgb, grey*vec3(1.10, 0.98, 0.90), 0.6*skin);
          rich += 0.18*skin;
          #endif
          // shade grows richer, not greyer
          vec3 c = albedo*l.rgb*mix(mix(vec3(1.), albedo/max(max(albedo.r, albedo.g), max(albedo.b, 0.001)), rich), vec3(1.), l.a);
          #ifdef SKIN
          vec3 n = normalize(facing);
          float rim = 1. - max(dot(n, normalize(eye.xyz - at)), 0.);
          c += (0.25 + 0.75*albedo)*mix(sun.rgb*0.34, vec3(1.0, 0.70, 0.40)*0.42, night.x)*smoothstep(0.50, 0.95, rim)*smoothstep(-0.1, 0.6, n.y);
          #endif
          c = mix(vec3(dot(c, vec3(0.2126, 0.7152, 0.0722))), c, 1.12 + 0.05*night.x);
          c = mix(max(c, 0.), fogColor.rgb, haze);
          c = mix(c, 1. - 0.0225/max(c - 0.7, 0.15), step(0.85, c));       // soft shoulder: no burnt white
          result = vec4(shown(c), 1.)*cover;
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

    /// Pictures, letters and plain colour in one: letters carry their softness and weight in the whole part of their place.
    const string QuadFragment = """
        in vec4 paint;
        in vec2 place;
        out vec4 result;
        uniform sampler2D map;
        uniform sampler2D letters;
        void main(){
          vec2 code = floor(place), slope = fwidth(place);
          if (code.x >= 64.) {
            float field = textureLod(letters, place - code, 0.).r;
            float soft = max(max(slope.x, slope.y)*128., code.y/64.);
            result = vec4(paint.rgb, 1.)*(paint.a*clamp((field - 0.5 + (code.x - 64.)/128.)/soft + 0.5, 0., 1.));
          }
          else if (place.x < -0.5) result = vec4(paint.rgb, 1.)*paint.a;
          else result = texture(map, place)*vec4(paint.rgb, 1.)*paint.a;
        }
        """;

    internal static (string Vertex, string Fragment) World(string features)
    {
        string head = "#version 330 core\n" + features + Common + "\n";
        return (head + WorldVertex, head + WorldFragment);
    }

    internal static (string Vertex, string Fragment) Quads => ("#version 330 core\n" + QuadVertex, "#version 330 core\n" + QuadFragment);
}
