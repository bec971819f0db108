using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Prepares the programs that nightfall, rain or a walk will ask for. Drivers finish a program only when it first draws,
/// and for the very kind of target and vertices, so each draws a triangle that has no size.
/// </summary>
internal sealed class WarmUp(GlDevice device, SurfacePrograms programs) : IDisposable
{
    private static readonly (SurfaceKind Kind, VertexKind Vertices, bool IsFading)[] Still =
    [
        (SurfaceKind.Solid, VertexKind.Static, false), (SurfaceKind.Facade, VertexKind.Static, false),
        (SurfaceKind.Ground, VertexKind.Static, false), (SurfaceKind.Foliage, VertexKind.Static, false),
        (SurfaceKind.Water, VertexKind.Static, false), (SurfaceKind.Solid, VertexKind.Static, true),
        (SurfaceKind.Foliage, VertexKind.Static, true), (SurfaceKind.Ground, VertexKind.Static, true),
        (SurfaceKind.Facade, VertexKind.Static, true), (SurfaceKind.Transparent, VertexKind.Static, false),
    ];

    private static readonly (SurfaceKind Kind, VertexKind Vertices, bool IsFading)[] Moving =
    [
        (SurfaceKind.Solid, VertexKind.Moving, true), (SurfaceKind.Solid, VertexKind.Skinned2, true),
        (SurfaceKind.Solid, VertexKind.Skinned4, true), (SurfaceKind.Transparent, VertexKind.Moving, true),
        (SurfaceKind.Foliage, VertexKind.Moving, true), (SurfaceKind.Facade, VertexKind.Moving, true),
        (SurfaceKind.Transparent, VertexKind.Skinned4, true),
    ];

    private static readonly (SurfaceKind Kind, VertexKind Vertices, bool IsFading)[] Posed =
    [
        (SurfaceKind.Solid, VertexKind.Posed, false), (SurfaceKind.Solid, VertexKind.Posed, true),
        (SurfaceKind.Transparent, VertexKind.Posed, true), (SurfaceKind.Foliage, VertexKind.Posed, true),
        (SurfaceKind.Facade, VertexKind.Posed, true),
    ];

    private readonly (SurfaceKind Kind, VertexKind Vertices, bool IsFading)[] _usual = [.. Still, .. device.SharesBuffers ? Posed : Moving];
    private readonly GlBuffer _zeros = device.CreateBuffer(BufferKind.Vertex, 256);
    private readonly GlVertexArray?[] _layouts = new GlVertexArray?[5];
    private ViewTargets? _targets;

    /// <summary>Compiles without drawing. False when none was left.</summary>
    public bool CompileNext(QualitySettings quality) =>
        TakeNext(quality, (kind, vertices, isFading) => programs.TryCompile(kind, vertices, isFading, out _));

    /// <summary>The scene's textures are bound. False when none was left.</summary>
    /// <param name="shadows">A target like those of the sun.</param>
    public bool DrawNext(QualitySettings quality, GlTarget shadows) => TakeNext(quality, (kind, vertices, isFading) =>
    {
        if (programs.HasDrawn(kind, vertices, isFading))
            return false;

        if (programs.Conditions == Conditions.DepthOnly)
            device.SetTarget(shadows);
        else
            Aim(quality);
        device.Use(programs.Get(kind, vertices, isFading).Program);
        device.Bind(_layouts[(int)vertices] ??= LayoutOf(vertices));
        Draw(programs.StateOf(kind));

        // A software driver compiles it once more for another state or target.
        var (isStatic, isDepth) = (vertices == VertexKind.Static, programs.Conditions == Conditions.DepthOnly);
        if (kind == SurfaceKind.Solid && isStatic && isDepth) // house fronts, which hide much
        {
            Aim(quality);
            Draw(programs.StateOf(kind));
        }

        if (kind == SurfaceKind.Solid && !isStatic && !isDepth) // who stands right before the camera
        {
            var (depth, color) = SurfacePrograms.SeeThrough(programs.StateOf(kind), 0.5f);
            Draw(depth);
            Draw(color);
        }

        return true;

        void Draw(in DrawState state)
        {
            device.SetState(state);
            device.Draw(0, 3);
        }
    });

    /// <summary>Makes a small picture like the scene's the target.</summary>
    public void Aim(QualitySettings quality)
    {
        var samples = Math.Clamp(quality.Samples, 1, device.MostSamples);
        if (_targets?.Samples != samples)
        {
            _targets?.Dispose();
            _targets = new(device, 48, 27, samples);
        }

        var copy = _targets.Copy();
        device.Bind(SceneTextures.ScenePicture, copy.Color!);
        device.Bind(SceneTextures.SceneDepth, copy.Depth!);
        device.SetTarget(_targets.Scene);
    }

    public void Dispose()
    {
        foreach (var layout in _layouts)
            layout?.Dispose();
        _zeros.Dispose();
        _targets?.Dispose();
    }

    /// <summary>Goes through the usual programs of all weathers until one is taken.</summary>
    private bool TakeNext(QualitySettings quality, Func<SurfaceKind, VertexKind, bool, bool> take)
    {
        for (var weather = -1; weather < 4; weather++)
        {
            programs.Conditions = weather < 0 ? Conditions.DepthOnly : SurfacePrograms.ConditionsOf(quality, isNight: weather % 2 == 1, isWet: weather >= 2);
            foreach (var (kind, vertices, isFading) in _usual)
            {
                if (take(kind, vertices, isFading))
                    return true;
            }
        }

        return false;
    }

    private GlVertexArray LayoutOf(VertexKind vertices)
    {
        _zeros.Write<byte>(new byte[_zeros.Size]);
        return device.CreateVertexArray(null, vertices switch
        {
            VertexKind.Static => StaticPage.Layout(_zeros),
            VertexKind.Posed => PosedVertex.Layout(_zeros),
            _ => MeshPage.Layout(_zeros, vertices == VertexKind.Moving ? null : _zeros),
        });
    }
}
