/*
 * Asks for a whole number and raises Confirmed with it, or with false and 0 when the player
 * declines. Enter in the field and the button both lead to Confirm.
 */
using System.Globalization;
using Quillon.Interface;

namespace Korvane.Game.UI.PopUp;

/// <summary>A whole number. What can't be read as one answers 0.</summary>
public sealed class NumberInputPopUp : PopUp
{
    /// <summary>
    /// Eleven characters hold the longest int, -2147483648, with its sign.
    /// </summary>
    private readonly TextInput _input = new("_popUpNumber", InputContent.Integer) { Height = 46, Limit = 11 };

    public NumberInputPopUp() : base("_popUpNo")
    {
        _input.Submitted += _ => Confirm();
        AddBody(_input);
        AddButtons(CloseButton, new Button("_popUpDone", Confirm, tone: Tone.Accent) { Shortcut = "enter" });
    }

    public event Action<bool, int>? Confirmed;

    protected override void Decline() => Confirmed?.Invoke(false, 0);

    protected override void OnStarted()
    {
        base.OnStarted();
        _input.Focus();
    }

    private void Confirm() => Answer(() => Confirmed?.Invoke(true, Parse(_input.Text)));

    /// <summary>
    /// Empty text and numbers beyond int, such as 3000000000, give 0 as well, and Confirmed still
    /// says true.
    /// </summary>
    private static int Parse(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
