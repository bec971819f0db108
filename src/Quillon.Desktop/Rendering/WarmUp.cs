using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Prepares the programs that nightfall, rain or a walk will ask for. Drivers finish a program only when it first draws,
/// so each draws a triangle that has no size.
/// </summary>
internal sealed class WarmUp(GlDevice device, SurfacePrograms programs) : IDisposable
{
    private static readonly (SurfaceKind Kind, VertexKind Vertices, bool IsFading)[] Usual =
    [
        (SurfaceKind.Solid, VertexKind.Static, false), (SurfaceKind.Facade, VertexKind.Static, false),
        (SurfaceKind.Ground, VertexKind.Static, false), (SurfaceKind.Foliage, VertexKind.Static, false),
        (SurfaceKind.Water, VertexKind.Static, false), (SurfaceKind.Solid, VertexKind.Static, true),
        (SurfaceKind.Foliage, VertexKind.Static, true), (SurfaceKind.Solid, VertexKind.Moving, true),
        (SurfaceKind.Solid, VertexKind.Skinned2, true), (SurfaceKind.Solid, VertexKind.Skinned4, true),
        (SurfaceKind.Transparent, VertexKind.Moving, true),
    ];

    private readonly GlVertexArray _nothing = device.CreateVertexArray(null);

    /// <summary>Into the present target. False when none was left.</summary>
    public bool DrawNext(QualitySettings quality)
    {
        for (var weather = 0; weather < 4; weather++)
        {
            programs.Conditions = SurfacePrograms.ConditionsOf(quality, isNight: weather % 2 == 1, isWet: weather >= 2);
            foreach (var (kind, vertices, isFading) in Usual)
            {
                if (programs.Has(kind, vertices, isFading))
                    continue;

                device.SetState(programs.StateOf(kind));
                device.Use(programs.Get(kind, vertices, isFading).Program);
                device.Bind(_nothing);
                device.Draw(0, 3);
                return true;
            }
        }

        return false;
    }

    public void Dispose() => _nothing.Dispose();
}
