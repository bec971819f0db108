/*
 * Collects an article and a comment for an arrest and hands them out as one ArrestViewInfo.
 * Initialize has to come before each showing, as it names the citizen, sets the time and empties
 * both fields. The owner listens to ArrestClicked and CancelClicked and closes the view; nothing
 * here does.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Police;

/// <summary>As the officer has typed it.</summary>
public sealed record ArrestViewInfo(string Article, string Comment);

/// <summary>The last form before the cell.</summary>
public sealed class ArrestView : BaseView
{
    private readonly Label _citizenName = new() { Role = TextRole.Heading, MaxLines = 1 }, _time = new() { Color = Palette.Dim };
    private readonly TextInput _article = new("_arrestArticle") { Limit = PlayerTextUtils.ShortTextMaxLength };
    private readonly TextInput _comment = new("_arrestComment") { Limit = PlayerTextUtils.ShortTextMaxLength };

    public ArrestView()
    {
        FreesCursor = true;
        // Submitting the article only moves on to the comment, and submitting the comment makes
        // the arrest, so the form can be filled without a pointer.
        _article.Submitted += _ => _comment.Focus();
        _comment.Submitted += _ => Arrest();
        Content = new Window("_arrestTitle", () => CancelClicked?.Invoke())
        {
            new Column(gap: 4) { _citizenName, _time }, _article, _comment,
            new Button("_arrestDo", Arrest, Icons.Get(MaterialIconKind.Gavel), Tone.Accent) { Shortcut = "enter" },
        }.Sized(460);
        Add(Content);
    }

    public event Action<ArrestViewInfo>? ArrestClicked;
    public event Action? CancelClicked;

    public void Initialize(string citizenName, uint minutes)
    {
        Words.Sent(citizenName, Host.Texts).ShowOn(_citizenName);
        _time.SetKey("_arrestTime", minutes.ToString(CultureInfo.InvariantCulture));
        _article.SetSilently("");
        _comment.SetSilently("");
        _article.Focus();
    }

    /// <summary>
    /// Both texts go out as they stand, empty ones included, so whether they will do is for the
    /// listener to decide.
    /// </summary>
    private void Arrest() => ArrestClicked?.Invoke(new(_article.Text, _comment.Text));
}
