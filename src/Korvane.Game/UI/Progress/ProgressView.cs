/*
 * Shows a caption with a bar below it; ProgressService sets the caption when the screen attaches,
 * then passes in the time gone by on each update.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Progress;

/// <summary>What the player is waiting for, and how far it is.</summary>
public sealed class ProgressView : BaseView
{
    private readonly Label _text = new() { Weight = FontWeight.SemiBold, TextAlign = 0.5f, Glow = Color.Black.WithAlpha(0.55f) };
    private readonly ProgressBar _progress = new(0, 6);

    public ProgressView() => Add(new Column(gap: 9, padding: new Edges(18, 13, 18, 15)) { _text, _progress }
        .Painted(Surfaces.Chip).At(HudPlaces.Progress));

    public void Initialize(string textKey) => _text.SetKey(textKey);

    /// <summary>
    /// A total of zero or less counts as full, which avoids the division. The share isn't capped
    /// here: 2.1 of 2 seconds gives 1.05.
    /// </summary>
    public void Fill(float value, float total) => _progress.Value = total > 0 ? value / total : 1;
}
