namespace Korvane.Game.Core.Weapon.System;

/// <summary>Bullets pass its thin parts, and end at what is armoured behind them. Boxes are seen from the object.</summary>
public sealed class PartiallyPenetrableHitTarget : HitTargetMarker
{
    public required IReadOnlyList<PenetrableBoxData> PenetrableBoxes { get; init; }
    public IReadOnlyList<PenetrableBoxData> ArmorBoxes { get; init; } = [];

    public override HitResultData ProcessHit(HitData hit)
    {
        var way = Transform.ToLocalDirection(hit.Direction);
        var length = way.Length();
        return PenetrableUtils.CalculatePenetration(
            Transform.ToLocalPoint(hit.Hit.Point), length > 1e-5f ? way / length : Vector3.Zero, PenetrableBoxes, ArmorBoxes);
    }
}
