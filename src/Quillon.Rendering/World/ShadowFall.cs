using System.Numerics;

namespace Quillon.Rendering.World;

/// <summary>Whether the shadow of something can come into a viewer's picture.</summary>
internal readonly struct ShadowFall(Frustum viewer, Vector3 towardsLight)
{
    /// <summary>The ground is taken to lie at most so many metres below both the thing and the viewer.</summary>
    private const float Drop = 2;

    public bool Shows(Vector4 sphere)
    {
        var height = sphere.Y - Math.Min(sphere.Y - sphere.W, viewer.Origin.Y) + Drop;
        return viewer.Sees(sphere, towardsLight * (-height / Math.Max(towardsLight.Y, 0.01f)));
    }
}
