/*
 * Shows categories beside a grid of points and reports clicks by index. It doesn't keep the names,
 * so an index only has meaning in the list last given to SetCategories or SetPoints. Choosing a
 * category doesn't change the points; that takes a call of SetPoints or ClearPoints.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>Kinds of places, and the places of one kind.</summary>
public sealed class AdminTeleportPageView : AdminTabPageView
{
    private readonly Column _categories = new(gap: 6);
    private readonly Grid _points = new(3, gap: 8);

    public AdminTeleportPageView() => Add(new Row(gap: 20, items: Align.Stretch)
    {
        _categories.Sized(190),
        new ScrollView { _points }.Growing(),
    }.Growing());

    public event Action<int>? CategorySelected;
    public event Action<int>? PointSelected;

    public void SetCategories(IReadOnlyList<string> names)
    {
        _categories.Object.DestroyChildren();
        for (var i = 0; i < names.Count; i++)
        {
            // The loop has a single i for all rounds. Without a copy each button would report its
            // final value, so with 3 names every click would give 3.
            var index = i;
            _categories.Add(new ChoiceButton(new(names[i], IsLiteral: true), () => CategorySelected?.Invoke(index)));
        }
    }

    /// <summary>
    /// An index outside the list marks nothing.
    /// </summary>
    public void MarkCategory(int index) => _categories.OfType<ChoiceButton>().ElementAtOrDefault(index)?.Mark();

    public void SetPoints(IReadOnlyList<string> names)
    {
        ClearPoints();
        for (var i = 0; i < names.Count; i++)
        {
            var index = i;
            var button = new Button("", () => PointSelected?.Invoke(index)) { Height = 42 };
            button.Add(new Label { Text = names[i], MaxLines = 1 });
            _points.Add(button);
        }
    }

    public void ClearPoints() => _points.Object.DestroyChildren();
}
