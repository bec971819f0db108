using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.LodGroupService;

/// <summary>When an object changes to its next version.</summary>
/// <param name="ObjectSize">Height in metres.</param>
/// <param name="Transitions">Share of the picture's height at which each of the three levels ends.</param>
public readonly record struct LodGroupData(float ObjectSize, Vector3 Transitions);

public sealed record LodGroupConfig
{
    public LodGroupData Data { get; init; } = new(1, new(0.16f, 0.08f, 0.04f));
}

/// <summary>One level of one part.</summary>
public sealed record RendererArray(Renderer[] Renderers);

/// <summary>One part of an object, by levels.</summary>
public sealed record LodGroupRenderData(IReadOnlyList<RendererArray> Renderers);
