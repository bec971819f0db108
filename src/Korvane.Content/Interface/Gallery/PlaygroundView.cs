/*
 * Lays out the playground's desk: a title, groups of buttons, and a line with a colour swatch and
 * the last answer. It knows nothing of the services; its user adds the groups and writes to Echo
 * and Swatch.
 */
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>The buttons of the playground. It is a screen like any other, so a full-screen one hides it.</summary>
internal sealed class PlaygroundView : BaseView
{
    private readonly Column _groups = new(gap: 8);

    public PlaygroundView()
    {
        FreesCursor = true;
        // Swatch and Echo can be used here because property initialisers run before the
        // constructor's body.
        Add(new Column(gap: 12, padding: 20)
        {
            new Label("_galleryPlayground", TextRole.Title),
            _groups,
            Pieces.Line(),
            new Row(gap: 10) { Swatch, Echo.Growing() },
        }.Painted(Surfaces.Glass).Sized(384).At(Place.Left(Pieces.Edge)));
    }

    public Label Echo { get; } = new Label("_galleryNothingHeard", TextRole.Caption).Named(Gallery.Echo);

    public Panel Swatch { get; } = new Panel().Sized(20, 20);

    public void AddGroup(string titleKey, params Button[] buttons) =>
        _groups.Add([new Label(titleKey, TextRole.Caption), new Grid(2, gap: 6) { buttons.Select(button => button.Sized(height: 36)) }]);
}

internal sealed class PlaygroundProvider : BaseViewProvider<PlaygroundView>;
