namespace Korvane.Game.Core.Player;

/// <summary>The room a standing player takes, in metres.</summary>
public readonly record struct PlayerColliderData(float Radius, float Height, float SkinWidth)
{
    /// <summary>The centres of the two round ends when the player stands on that point.</summary>
    public void GetCapsulePointsFromHit(Vector3 hit, out Vector3 pointBottom, out Vector3 pointTop)
    {
        pointBottom = hit + Vector3.UnitY * Radius;
        pointTop = hit + Vector3.UnitY * (Height - Radius);
    }
}
