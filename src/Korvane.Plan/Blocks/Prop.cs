using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvane.Plan;

/// <summary>A small thing on the ground. The city has 800,000, so no room is left between the fields.</summary>
/// <param name="Facing">Unit vector towards its front.</param>
/// <param name="Length">In metres, of what has no size of its own: a string of flags, a fence; of a tree, how far to its left the wall is, if there is one.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public readonly record struct Prop(PropKind Kind, Vector2 Place, Vector2 Facing, int Seed, float Length = 0)
{
    public bool IsTree => Kind <= PropKind.Pine;
}
