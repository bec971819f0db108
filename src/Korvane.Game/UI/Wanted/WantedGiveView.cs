/*
 * Leads through three questions in one window: who, which category, which section. Each answer
 * calls Ask, which swaps the buttons for those of the next question, and the last one raises
 * WantedGiveRequested with the section and the chosen player's number. Initialize must come first,
 * since it brings the categories and starts again at the first question.
 */
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Wanted;

/// <param name="OrderId">The short number.</param>
public readonly record struct WantedPlayerData(uint OrderId, string Nickname);

/// <summary>Somebody, then a chapter of the law, then an article.</summary>
public sealed class WantedGiveView : BaseView
{
    private readonly Column _choices = new(gap: 8);
    private readonly Label _question = new() { Color = Palette.Dim, Wraps = true };
    private IReadOnlyList<WantedCategory> _categories = [];
    private uint _orderId;

    public WantedGiveView()
    {
        FreesCursor = true;
        Content = new Window("_wantedTitle", () => CloseRequested?.Invoke()) { _question, new ScrollView { _choices }.Sized(height: 250) }.Sized(460);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action<WantedSection, uint>? WantedGiveRequested;

    public void Initialize(IReadOnlyList<WantedPlayerData> people, IReadOnlyList<WantedCategory> categories)
    {
        _categories = categories;
        // With nobody to choose from, the window shows only the other question, without buttons.
        Ask(people.Count > 0 ? "_wantedWho" : "_wantedNobody", people.Select(person =>
            new Button("", () => ChooseCategory(person.OrderId), Icons.Get(MaterialIconKind.Account)) { new Label { Text = person.Nickname, MaxLines = 1, Grow = 1 } }));
    }

    private void ChooseCategory(uint orderId)
    {
        // Kept until the last step, because the buttons for sections know only their section.
        _orderId = orderId;
        Ask("_wantedWhat", _categories.Select(category => new Button("", () => ChooseSection(category), Icons.Get(MaterialIconKind.BookOpenPageVariant)) { new Label(category.NameKey) { Grow = 1 } }));
    }

    private void ChooseSection(WantedCategory category) => Ask("_wantedWhat", category.Sections.Select(section =>
    {
        var row = new Button("", () => WantedGiveRequested?.Invoke(section, _orderId)) { new Label(section.NameKey) { Grow = 1 } };
        // One star for each level the section adds: 3 gives three icons, 0 gives none.
        for (var i = 0; i < section.IncreaseWantedLevel; i++)
            row.Add(Pieces.Icon(MaterialIconKind.Star, 16, Palette.Warning));
        return row;
    }));

    private void Ask(string key, IEnumerable<Button> choices)
    {
        _question.SetKey(key);
        // The old answers go first, or they would mix with those of the next question.
        _choices.Object.DestroyChildren();
        foreach (var choice in choices)
            _choices.Add(choice.Also(static button => button.ClicksOnce = true));
    }
}
