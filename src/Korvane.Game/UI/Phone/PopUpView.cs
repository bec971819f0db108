/*
 * Asks one yes-or-no question over the phone, keeping the action from Show until the player
 * confirms or Hide drops it.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone;

/// <summary>A question within the phone. While one stands, no other is asked.</summary>
public sealed class PopUpView : Panel
{
    private readonly Label _text = new() { Wraps = true, TextAlign = 0.5f };
    private Action? _confirmAction;

    public PopUpView()
    {
        (Visible, Place, Surface) = (false, Place.Fill(), new Surface { Fill = Palette.Night.WithAlpha(0.72f) });
        Add(new Column(gap: 16, padding: 20)
        {
            _text,
            new Row(gap: 10)
            {
                new Button("_popUpNo", Hide) { Shortcut = "escape", Grow = 1 },
                new Button("_popUpYes", Confirm, tone: Tone.Accent) { Shortcut = "enter", Grow = 1 },
            },
        }.Painted(Surfaces.Solid).Sized(272).At(Place.Center()));
    }

    /// <param name="localizationKey">Its text names the parameters.</param>
    public void Show(Action confirmAction, string localizationKey, params object[] parameters)
    {
        // A second question is dropped, not queued, and its caller is not told.
        if (Visible)
            return;

        _confirmAction = confirmAction;
        _text.SetKey(localizationKey, parameters);
        Visible = true;
    }

    public void Hide()
    {
        Visible = false;
        _confirmAction = null;
    }

    private void Confirm()
    {
        // Taken out first, since Hide clears the field. Hiding before the call lets the action ask
        // a question of its own, which Show would ignore while this one is visible.
        var confirm = _confirmAction;
        Hide();
        confirm?.Invoke();
    }
}
