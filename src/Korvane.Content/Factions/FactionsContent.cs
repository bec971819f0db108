using Korvane.Content.Delivery;
using Korvane.Content.Texts;

namespace Korvane.Content.Factions;

/// <summary>Membership: joining, ranks, shifts and the panel of members.</summary>
public sealed class FactionsContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => FactionTexts.All;
}
