/*
 * Lists the gifts that wait for the character. Show starts loading them through Info.Gifts, and
 * the answer reaches CreateItems, which fills the list. Choosing a row uses the gift and passes
 * CreateItems again, so loading and using update the page by one path.
 */
using Korvane.Game.Meta.Gifts;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Character;

/// <summary>What waits for the player. A click takes it.</summary>
public sealed class GiftsView : CharacterSubView
{
    private static readonly Color WrongGender = Palette.Bad;

    private readonly Label _count = new() { Role = TextRole.Caption, TextAlign = 0.5f, Visible = false };
    private readonly ListView<PhoneRow> _grid;
    private readonly EmptyNote _none = new(MaterialIconKind.GiftOutline, "_phoneNoGifts") { Visible = false };
    private PreparedGiftData[] _gifts = [];

    public GiftsView() : base(ECharacterSubView.Gifts, "_phoneGifts")
    {
        Add(_count.At(Place.Top(82)));
        Add((_grid = new ListView<PhoneRow>(static () => new PhoneRow { ClicksOnce = true }, ShowGift, PhoneRow.RowHeight)).At(Page with { Inset = Page.Inset with { Top = 112 } }));
        Add(_none);
    }

    public override void Show()
    {
        base.Show();
        _none.Visible = _count.Visible = false; // nobody knows yet
        // Without a gifts service nothing is loaded, and both the count and the empty note stay
        // hidden.
        Info.Gifts?.LoadGifts(CreateItems);
    }

    /// <summary>
    /// Empties the list, so the next showing does not begin with old gifts while it waits for new
    /// ones.
    /// </summary>
    public override void Hide()
    {
        base.Hide();
        (_gifts, _grid.Count) = ([], 0);
    }

    private void CreateItems(PreparedGiftData[] gifts)
    {
        if (IsDestroyed || !IsShowed)
            return; // the answer came too late

        // Set before the list's Count and Refresh, since ShowGift reads this array by index.
        _gifts = gifts;
        (_none.Visible, _count.Visible) = (gifts.Length == 0, gifts.Length > 0);
        _count.SetKey("_phoneGiftsCount", gifts.Length);
        _grid.Count = gifts.Length;
        _grid.Refresh();
    }

    private void ShowGift(PhoneRow row, int index)
    {
        var gift = _gifts[index];
        row.ShowThing(gift.Icon ?? Icons.Get(MaterialIconKind.Gift), gift.IsWrongGenderClothes ? WrongGender : Color.White, Words.Plain(gift.Text));
        // Holds on to the gift itself, not its index, so the row uses the right Id even after
        // _gifts has been replaced.
        row.Chosen = () => Info.Gifts?.UseGift(gift.Id, CreateItems);
    }
}
