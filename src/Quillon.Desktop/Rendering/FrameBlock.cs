using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using Quillon.Desktop.Graphics;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Brings <see cref="FrameUniforms"/> to the programs. A graphics card reads them as a uniform block. A software driver
/// checks the bounds of every uniform number for every pixel, which costs more than the light itself; it reads the same
/// numbers three times as fast from a texture. Where few vertices colour many pixels, these look there instead.
/// </summary>
internal sealed partial class FrameBlock(GlDevice device) : IDisposable
{
    private const int Slot = 0, Unit = 14;

    private readonly GlBuffer? _block = device.IsSoftware ? null : device.CreateBuffer(BufferKind.Uniforms, Unsafe.SizeOf<FrameUniforms>(), changesEachFrame: true);
    private readonly GlBufferTexture? _rows = device.IsSoftware ? device.CreateBufferTexture(Unsafe.SizeOf<FrameUniforms>()) : null;

    public static GlProgram Connect(GlProgram program) => program.Block("Frame", Slot).Sampler("frameRows", Unit);

    /// <summary>Turns each member of the block in a shader's code into a look-up of the same name.</summary>
    public static string AsTexture(string code) => Block().Replace(code, static block =>
    {
        var (lookUps, row) = (new StringBuilder("uniform samplerBuffer frameRows;\n"), 0);
        foreach (Match member in Member().Matches(block.Value))
        {
            var type = member.Groups["type"].Value;
            var rows = Enumerable.Range(row, type == "mat4" ? 4 : 1).Select(static at => $"texelFetch(frameRows, {at})").ToArray();
            lookUps.Append($"#define {member.Groups["name"].Value} {type}({string.Join(", ", rows)})\n");
            row += rows.Length;
        }

        return lookUps.ToString();
    });

    /// <summary>Has a vertex shader look all of it up, for pixels that <see cref="TakeOver"/>. What they don't ask for, the driver leaves out.</summary>
    public static string HandOn(string code)
    {
        var names = LookUp().Matches(code).Select(static match => match.Groups["name"].Value).ToArray();
        return code.Replace("void main()", string.Concat(names.Select(static name => $"flat out vec4 {name}Here;\n")) + "void place()")
            + "void main()\n{\n    place();\n" + string.Concat(names.Select(static name => $"    {name}Here = {name};\n")) + "}\n";
    }

    public static string TakeOver(string code) => LookUp().Replace(code, "flat in vec4 ${name}Here;\n#define ${name} ${name}Here");

    public void Use(in FrameUniforms values)
    {
        var data = new ReadOnlySpan<FrameUniforms>(in values);
        if (_rows is not null)
        {
            _rows.Write(data);
            device.Bind(Unit, _rows);
            return;
        }

        _block!.Write(data);
        device.Bind(Slot, _block);
    }

    public void Dispose()
    {
        _block?.Dispose();
        _rows?.Dispose();
    }

    [GeneratedRegex(@"layout\(std140\) uniform Frame\s*\{[^}]*\};")]
    private static partial Regex Block();

    [GeneratedRegex(@"#define (?<name>\w+) vec4\(.+\)")]
    private static partial Regex LookUp();

    [GeneratedRegex(@"(?<type>vec4|mat4) (?<name>\w+);")]
    private static partial Regex Member();
}
