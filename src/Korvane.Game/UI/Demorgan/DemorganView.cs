using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Demorgan;

/// <summary>How long a stay in jail still lasts, and why.</summary>
public sealed class DemorganView : BaseView
{
    private readonly Label _timerText = new() { Role = TextRole.Number, Size = 40, Color = Palette.Accent, Width = 150, Height = 50, TextAlign = 0.5f };
    private readonly Label _reasonText = new() { Role = TextRole.Strong, Wraps = true, TextAlign = 0.5f, Width = 240 };
    private readonly Label _adminText = new() { Role = TextRole.Caption };

    public DemorganView() => Add(new HudTurn(EHudTask.Jail)
    {
        new Column(gap: 4, padding: new Edges(28, 18), items: Align.Center)
        {
            new Label("_demorganTitle", TextRole.Caption), _timerText, _reasonText, _adminText,
        }.Painted(Surfaces.Chip),
    });

    public void SetTime(string text) => _timerText.Text = text;

    /// <summary>Free words, or the key of a text, as for the other.</summary>
    public void SetReason(string text) => Words.Sent(text, Host.Texts).ShowOn(_reasonText);

    public void SetAdminName(string text) => Words.Sent(text, Host.Texts).ShowOn(_adminText);
}
