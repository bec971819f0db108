/*
 * Passes the sign names and sign settings of this namespace's MapMarks on as content.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;

namespace Korvane.Content.Maps;

public sealed class MapContent : FeatureContent
{
    public override IEnumerable<GameText> Texts => MapMarks.Texts;
    public override IEnumerable<object> Tuning => [MapMarks.Config];
}
