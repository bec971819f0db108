using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Indicators;

/// <summary>How much life is left.</summary>
public sealed class HealthIndicator : ProgressBar
{
    public HealthIndicator() : base(value: 1, height: 5) => Fill = Palette.Bad;

    /// <param name="health">A share, 0..1.</param>
    public void SetHealth(float health) => Value = health;
}
