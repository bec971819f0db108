using Quillon.Interface;
using Quillon.Localization;

namespace Korvane.Game.UI.Design;

/// <summary>
/// What a widget says: a text of the game by its key, or one that stands as it is, such as a player's name. Whoever has a string
/// has to say which of the two it is, so that no key is ever shown as a text.
/// </summary>
public readonly record struct Words
{
    private readonly string? _text;
    private readonly bool _isKey;

    private Words(string text, bool isKey) => (_text, _isKey) = (text, isKey);

    public static Words Key(string key) => new(key, isKey: true);

    public static Words Plain(string text) => new(text, isKey: false);

    /// <summary>For what the server sends as one string: the key of a text, which everybody reads in their own language, or somebody's own words.</summary>
    public static Words Sent(string text, Texts texts) => texts.Get(text) == text ? Plain(text) : Key(text);

    public void ShowOn(Label label)
    {
        if (_isKey)
            label.SetKey(_text!);
        else
            label.Text = _text ?? "";
    }
}
