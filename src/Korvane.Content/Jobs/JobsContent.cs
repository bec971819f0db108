using Korvane.Content.Delivery;
using Korvane.Content.Texts;

namespace Korvane.Content.Jobs;

/// <summary>Honest work: its words, points and screens.</summary>
public sealed class JobsContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => JobTexts.All;
}
