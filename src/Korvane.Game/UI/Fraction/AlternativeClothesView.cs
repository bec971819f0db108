/*
 * Offers the uniforms a player may change into, next to a button that ends the shift. Initialize
 * builds one button per uniform, and the view only raises events: it neither closes itself nor
 * changes clothes when something is clicked.
 */
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction;

/// <summary>Before a working day ends: another uniform, or home.</summary>
public sealed class AlternativeClothesView : BaseView
{
    private readonly Column _clothes = new(gap: 8);

    public AlternativeClothesView()
    {
        FreesCursor = true;
        Content = new Window("_shiftTitle", () => CloseRequested?.Invoke())
        {
            new Label("_shiftAsk") { Color = Palette.Dim, Wraps = true }, _clothes,
            new Button("_shiftEnd", () => FinishJobClicked?.Invoke(), Icons.Get(MaterialIconKind.HomeOutline), Tone.Accent),
        }.Sized(420);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action? FinishJobClicked;

    /// <summary>By its place in the list.</summary>
    public event Action<int>? ClothesSelected;

    public void Initialize(IReadOnlyList<AlternativeClothesData> clothes)
    {
        _clothes.Object.DestroyChildren();
        // The index is what a click reports, so the handler must look it up in a list of the same
        // order. The first uniform reports 0.
        foreach (var (index, uniform) in clothes.Index())
            _clothes.Add(new Button(uniform.LocalizationKey ?? "", () => ClothesSelected?.Invoke(index), Icons.Get(MaterialIconKind.TshirtCrew)));
    }
}
