/*
 * Shows what a search has turned up and lets the officer seize it or ask for papers. SetData
 * rebuilds the whole list from an Illegals: things with their counts first, then weapons under a
 * heading. When both lists are empty, a note takes their place and seizing is disabled, while
 * papers can still be asked for. The buttons only raise events, so the owner does the work and
 * closes the view.
 */
using System.Globalization;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Police;

/// <summary>A kind of thing that was found.</summary>
public readonly record struct Illegal(string Name, uint Count);

/// <summary>All that a search has found, by its names.</summary>
public sealed record Illegals(IReadOnlyList<Illegal> Items, IReadOnlyList<string> Weapons);

/// <summary>What somebody carries and shouldn't.</summary>
public sealed class SearchForIllegalView : BaseView
{
    private readonly Column _found = new(gap: 6);
    private readonly EmptyNote _nothing = new(MaterialIconKind.CheckCircleOutline, "_searchNothing");
    private readonly Button _seize;

    public SearchForIllegalView()
    {
        FreesCursor = true;
        _seize = new Button("_searchSeize", () => SeizeIllegalButtonClicked?.Invoke(), Icons.Get(MaterialIconKind.PackageDown), Tone.Accent);
        Content = new Window("_searchTitle", () => CloseButtonClicked?.Invoke())
        {
            new Panel { new ScrollView { _found }.At(Place.Fill()), _nothing }.Sized(height: 220),
            new Row(gap: 10)
            {
                new Button("_searchPapers", () => DocsButtonClicked?.Invoke(), Icons.Get(MaterialIconKind.CardAccountDetails)).Growing(), _seize.Growing(),
            },
        }.Sized(460);
        Add(Content);
    }

    public event Action? CloseButtonClicked;
    public event Action? DocsButtonClicked;
    public event Action? SeizeIllegalButtonClicked;

    public void SetData(Illegals found)
    {
        _found.Object.DestroyChildren();
        // A weapon alone is enough to allow seizing, and so is a thing alone.
        var isAnything = found.Items.Count + found.Weapons.Count > 0;
        (_nothing.Visible, _seize.Interactable) = (!isAnything, isAnything);
        foreach (var thing in found.Items)
            AddRow(MaterialIconKind.PackageVariant, thing.Name, string.Create(CultureInfo.InvariantCulture, $"x {thing.Count}"));
        // Leaves before the heading for weapons, which would otherwise be drawn under the note.
        if (!isAnything)
            return;

        _found.Add(new Label("_searchWeapons", TextRole.Caption));
        foreach (var weapon in found.Weapons)
            AddRow(MaterialIconKind.Pistol, weapon, "");
        // Reached only if other things were found. Two things and no weapons give two rows, the
        // heading and this line.
        if (found.Weapons.Count == 0)
            _found.Add(new Label("_searchNoWeapons") { Color = Palette.Faint });
    }

    /// <summary>
    /// Shared by both kinds. Weapons pass an empty count because they are listed one by one, so two
    /// of the same name take two rows.
    /// </summary>
    private void AddRow(MaterialIconKind icon, string name, string count) => _found.Add(new Row(gap: 12, padding: new Edges(12, 8))
    {
        Pieces.Icon(icon), new Label { Text = name, MaxLines = 1, Grow = 1 }, Pieces.Literal(count, TextRole.Number),
    }.Painted(Surfaces.Card));
}
