/*
 * Offers one button for each licence and reports the chosen one by its index, so the owner must
 * keep the list in the order it gave to Initialize until the answer comes.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Police;

/// <summary>Which of somebody's licences an officer takes away.</summary>
public sealed class RemoveLicenseView : BaseView
{
    private readonly Column _licenses = new(gap: 8);
    private readonly Label _none = new("_licenceNone") { Color = Palette.Dim, Wraps = true };

    public RemoveLicenseView()
    {
        FreesCursor = true;
        Content = new Window("_licenceTake", () => CancelButtonClicked?.Invoke()) { _licenses, _none }.Sized(400);
        Add(Content);
    }

    public event Action? CancelButtonClicked;

    /// <summary>By its place in the list: two may be called the same.</summary>
    public event Action<int>? LicenseSelected;

    public void Initialize(IReadOnlyList<string> names)
    {
        _licenses.Object.DestroyChildren();
        _none.Visible = names.Count == 0;
        // The index belongs to each turn of the loop, so each button keeps its own: of two
        // licences both called "Car" at the top, the second sends 1.
        foreach (var (index, name) in names.Index())
            _licenses.Add(new Button("", () => LicenseSelected?.Invoke(index), Icons.Get(MaterialIconKind.CardRemove)) { new Label { Text = name, Grow = 1 } });
    }
}
