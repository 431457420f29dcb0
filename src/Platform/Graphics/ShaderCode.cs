/*
 * Holds GLSL source that is put together from a shared head and a main function for each shader.
 * The vertex shaders reduce a material to a factor, tint, and a summand, added, and the fragment
 * shaders apply them to the texture's premultiplied colour. In effect, x is the layer, y the
 * cutoff, z the additive fraction and w whether the overlay is added, each as a byte scaled to 0
 * to 1. The outputs of the vertex head must match the inputs of the fragment head in name and
 * type.
 */
namespace Rokkaku.Platform.Graphics;

/// <summary>
/// The shaders. Pictures and meshes have vertex shaders of their own. Both convert the depth: the matrices give 0 to 1, but the graphics card
/// expects -1 to 1.
/// </summary>
internal static class ShaderCode
{
    /// <summary>
    /// An overlay that covers takes its share from the picture: with white opaque, an overlay of
    /// 0.4 at alpha 0.25 turns 0.8 into 0.8 * 0.75 + 0.4 * 0.25 = 0.7. One that is added leaves the
    /// picture whole, which gives 0.9. The additive fraction lowers only the alpha, not the colour.
    /// In seen, the depth is converted before the division by w, so 2z - w turns 0, 0.5 and 1 into
    /// -1, 0 and 1.
    /// </summary>
    private const string VertexShaderHead = """
        #version 330 core
        out vec3 place;
        out vec4 tint;
        flat out vec4 added;
        flat out float cut;
        uniform mat4 camera;
        // All shaders must give exactly the same depth. Otherwise one would draw slightly in front of another.
        invariant gl_Position;

        void colour(vec4 white, vec4 mixed, vec4 effect)
        {
            float keep = effect.w > 0.5 ? 1.0 : 1.0 - mixed.a;
            // Premultiplies the colours, only once for each corner.
            tint = vec4(white.rgb * white.a * keep, white.a * (1.0 - effect.z));
            added = vec4(mixed.rgb * mixed.a * white.a, 0.0);
            cut = effect.y;
        }

        vec4 seen(vec3 point)
        {
            vec4 at = camera * vec4(point, 1.0);
            at.z = 2.0 * at.z - at.w;
            return at;
        }

        """;

    /// <summary>
    /// The locations match the attributes that VertexStream sets. Layer 3 arrives as 3 / 255, so
    /// multiplying by 255 restores it.
    /// </summary>
    public const string PictureVertexShader = VertexShaderHead + """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 white;
        layout(location = 3) in vec4 mixed;
        layout(location = 4) in vec4 effect;

        void main()
        {
            gl_Position = seen(position);
            place = vec3(uv, effect.x * 255.0);
            colour(white, mixed, effect);
        }
        """;

    /// <summary>
    /// The material comes in uniforms here, since a mesh has one picture; area holds that picture's
    /// corner and size in the texture. Light is computed per corner and capped at 1: ambient 0.3
    /// and light 0.8 at a dot product of 0.5 give 0.7. It dims white but not the overlay. The
    /// shader doesn't normalize lightFrom, so it must have length 1 and point towards the lamp.
    /// </summary>
    public const string MeshVertexShader = VertexShaderHead + """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec2 uv;
        uniform mat4 world;
        uniform vec4 white;
        uniform vec4 mixed;
        uniform vec4 effect;
        uniform vec4 area;
        uniform vec4 ambient;
        uniform vec4 light;
        uniform vec4 lightFrom;

        void main()
        {
            gl_Position = seen((world * vec4(position, 1.0)).xyz);
            place = vec3(area.xy + uv * area.zw, effect.x * 255.0);
            vec3 shade = vec3(1.0);
            if (dot(normal, normal) > 0.0)
            {
                vec3 facing = normalize(mat3(world) * normal);
                shade = min(ambient.rgb + light.rgb * max(dot(facing, lightFrom.xyz), 0.0), vec3(1.0));
            }
            colour(vec4(white.rgb * shade, white.a), mixed, effect);
        }
        """;

    private const string FragmentShaderHead = """
        #version 330 core
        in vec3 place;
        in vec4 tint;
        flat in vec4 added;
        flat in float cut;
        out vec4 result;
        uniform sampler2DArray pictures;

        """;

    /// <summary>
    /// Multiplying added by the picture's opacity keeps the overlay inside its shape. The alpha of
    /// added is 0, so it never changes the opacity. The cutoff is ignored here.
    /// </summary>
    public const string FragmentShader = FragmentShaderHead + """
        void main()
        {
            vec4 own = texture(pictures, place);
            result = own * tint + added * own.a;
        }
        """;

    /// <summary>The shader for meshes, and for pictures that write depth or masks. It is slower, because it can discard pixels.</summary>
    public const string CutoutFragmentShader = FragmentShaderHead + """
        void main()
        {
            vec4 own = texture(pictures, place);
            if (own.a < cut) discard;
            // A point that writes depth hides what is drawn behind it later. So it becomes opaque, unless the tint is transparent.
            if (cut > 0.0) own /= own.a;
            result = own * tint + added * own.a;
        }
        """;

    /// <summary>The shader for filled rectangles that are large or shape a mask. It is faster, because it reads no texture.</summary>
    public const string UntexturedFragmentShader = FragmentShaderHead + """
        void main()
        {
            result = tint + added;
        }
        """;
}
