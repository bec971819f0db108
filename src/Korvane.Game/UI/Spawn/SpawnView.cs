using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu;
using Quillon.Interface;

namespace Korvane.Game.UI.Spawn;

/// <summary>Asks where in the city to begin.</summary>
public sealed class SpawnView : BaseView
{
    private readonly Backdrop _backdrop = new();
    private readonly SpawnCycleCarousel _carousel = new();
    private readonly Label _title = new("_spawnTitle", TextRole.Heading) { Size = 34, Glow = Palette.Night.WithAlpha(0.7f) };

    public SpawnView()
    {
        FreesCursor = true;
        Add(_backdrop.At(Place.Fill()));
        Add(Pieces.Shade(0.35f));
        Add(_title.At(Place.Center(0, 230)));
        Add(_carousel.At(new Place(new(0, 0.5f), new(1, 0.5f), new(0.5f), default)));
        Add(MenuPieces.Link("_menuBack", () => BackRequested?.Invoke(), "escape", MaterialIconKind.ArrowLeft)
            .At(Place.TopLeft(MenuPieces.Margin - 14, 32)));
        FirstFocus = _carousel; // arrows and a gamepad move it at once
        _carousel.ItemActionPerformed += place => SpawnSelected?.Invoke(place);
    }

    public event Action<SpawnVariantData>? SpawnSelected;

    /// <summary>To the lobby.</summary>
    public event Action? BackRequested;

    /// <param name="background">The player stands nowhere yet, so that there is no view of the world to show.</param>
    /// <param name="isBack">They have been in the city before.</param>
    public void Initialize(IReadOnlyList<SpawnVariantData> variants, Picture? background = null, bool isBack = false)
    {
        _backdrop.Picture = background;
        _title.SetKey((variants.Count, isBack) switch
        {
            (1, false) => "_spawnOnly", // no question with one answer
            (1, true) => "_spawnBack",
            _ => "_spawnTitle",
        });
        _carousel.UpdateData(variants);
    }
}
