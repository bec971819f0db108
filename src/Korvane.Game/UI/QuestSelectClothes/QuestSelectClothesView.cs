using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.QuestSelectClothes;

/// <summary>Something to wear for each part of the body, and the money that lies with it.</summary>
public sealed class QuestSelectClothesView : BaseView
{
    private readonly Column _selectorsContainer = new(gap: 18);
    private readonly Label _moneyText = new() { Role = TextRole.Number, Color = Palette.Good };
    private readonly Dictionary<EGeometry, ClothesItemMaterialIndex> _selectedItems = [];

    public QuestSelectClothesView()
    {
        FreesCursor = true;
        Content = new Window("_questBox", () => CloseRequested?.Invoke(), beside: _moneyText)
        {
            new Label("_questBoxInfo") { Color = Palette.Dim, Wraps = true }, _selectorsContainer,
            new Button("_bagWear", () => Accepted?.Invoke([.. _selectedItems.Values]), tone: Tone.Accent) { Shortcut = "enter" },
        }.Sized(540);
        Add(Content);
    }

    /// <summary>One thing for each row.</summary>
    public event Action<ClothesItemMaterialIndex[]>? Accepted;

    public event Action? CloseRequested;

    /// <summary>Shows what fits the player. The first of each row is chosen.</summary>
    /// <param name="categories">Names the rows; a single one needs no name.</param>
    /// <param name="icons">Null for plain cards.</param>
    public void Initialize(ClothesItemMaterialIndex[] items, uint money, EGender gender, ClothesCategoriesUIConfig? categories = null, ItemIconsLoader? icons = null)
    {
        (_moneyText.Text, _moneyText.Visible) = (MoneyFormatter.FormatSigned(money), money > 0);
        _selectorsContainer.Object.DestroyChildren();
        _selectedItems.Clear();
        foreach (var slot in items.Where(item => item.Item.OutfitConfigs.ContainsKey(gender)).GroupBy(static item => item.Item.ClothesType))
        {
            _selectedItems[slot.Key] = slot.First();
            _selectorsContainer.Add(new SelectorElement([.. slot], categories?.Categories.GetValueOrDefault(slot.Key)?.Label, icons,
                item => _selectedItems[slot.Key] = item));
        }
    }
}
