using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using Quillon.Desktop.Graphics;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Brings <see cref="FrameUniforms"/> to the programs. A graphics card reads them as a uniform block. A software driver
/// checks the bounds of every uniform number for every pixel, which costs more than the light itself; it reads the same
/// numbers three times as fast from a texture.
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

    [GeneratedRegex(@"(?<type>vec4|mat4) (?<name>\w+);")]
    private static partial Regex Member();
}
