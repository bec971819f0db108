/*
 * Tests PlayerInventory, whose cells are joined by worn clothes and readied weapons in EquipData.
 * Pack refills the four cells with single things but keeps what is equipped, so a test can equip
 * something and then change the bag around it. The tests follow things between cells and slots,
 * including changes of place and refusals, and check what a search removes.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;
using static Korvane.Game.Tests.Inventory.TestItems;

namespace Korvane.Game.Tests.Inventory;

public sealed class PlayerInventoryTests
{
    private readonly PlayerInventory _bag = new(
        InventoryCreateUtils.CreateData(4, 10), new(PlayerInventory.CreateDefaultClothesData(), PlayerInventory.CreateDefaultWeaponsData()),
        new TestItems(), ownerCharacterId: 5);

    [Fact]
    public void Clothes_change_places_with_what_is_worn()
    {
        Pack(Shirt, Shirt, Skirt);
        // Marking the first shirt as owned by the bag's character tells it from the second, so the
        // check after the swap proves that this very shirt came back.
        var first = _bag.Data.Cells![0] = _bag.Data.Cells[0] with { OwnerId = 5 };
        Assert.Equal(Success, _bag.TryEquipClothesItem(0, EGeometry.Shirt, EGender.Male));
        // The place is taken, so a plain equip is refused; only TrySwapClothes replaces what is
        // worn.
        Assert.Equal(WrongOperation, _bag.TryEquipClothesItem(1, EGeometry.Shirt, EGender.Male));
        Assert.Equal(Success, _bag.TrySwapClothes(1, EGeometry.Shirt, EGender.Male));
        Assert.Equal(first.ToItemData(), _bag.Data.Cells![1].ToItemData());
        // The skirt has an outfit for women only, so a man gets a code of its own. For a woman it
        // is the place that is wrong, Hat and not Leg.
        Assert.Equal(AdditionalWrongOperation, _bag.TryEquipClothesItem(2, EGeometry.Leg, EGender.Male));
        Assert.Equal(WrongOperation, _bag.TryEquipClothesItem(2, EGeometry.Hat, EGender.Female));
    }

    [Fact]
    public void What_is_taken_off_needs_room()
    {
        Pack(Shirt);
        _bag.TryEquipClothesItem(0, EGeometry.Shirt, EGender.Male);
        // Four bricks and the worn shirt weigh 8.5 of 10, so it is a free cell that is missing.
        // With one brick gone, 3 * 2 + 0.5 gives the 6.5 below.
        Pack(Brick, Brick, Brick, Brick);
        Assert.Equal(NoSpace, _bag.TryUnequipClothesItem(EGeometry.Shirt));
        _bag.TryRemoveItem(0, 1, out _);
        Assert.Equal(Success, _bag.TryUnequipClothesItem(EGeometry.Shirt));
        Assert.Equal(6.5f, _bag.CalculateCurrentWeight());
    }

    [Fact]
    public void Nobody_carries_two_weapons_of_one_type_at_the_ready()
    {
        Pack(Pistol, OtherPistol, Rifle, Soup);
        Assert.Equal(Success, _bag.TrySwapInventoryAndWeapon(0, 0));
        // Slot 0 already holds a weapon of type Pistol, so another is refused even for the free
        // slot. Soup is no weapon at all and gets the other code.
        Assert.Equal(AdditionalWrongOperation, _bag.TrySwapInventoryAndWeapon(1, 1));
        Assert.Equal(WrongOperation, _bag.TrySwapInventoryAndWeapon(3, 1));
        Assert.Equal(Success, _bag.TryEquipWeapon(1)); // changes places with the first
        Assert.Equal(Success, _bag.TryEquipWeapon(2));
        // TryEquipWeapon is given a cell and finds the slot itself: the other pistol replaces the
        // first, which returns to cell 1, and the rifle takes the free slot.
        Assert.Equal((OtherPistol, Rifle, Pistol), (Weapon(0), Weapon(1), _bag.Data.Cells![1].Id));
        // Two things in cells and two in slots weigh 1 each, so readied weapons count too.
        Assert.Equal(4, _bag.CalculateCurrentWeight());

        uint Weapon(int slot) => _bag.EquipData.WeaponsData![slot].ItemId;
    }

    [Fact]
    public void The_last_round_is_fired_once()
    {
        Pack(Pistol);
        _bag.TryEquipWeapon(0);
        // A new pistol is empty, so its single round is set through the metadata. The second shot
        // must be refused and not take the count below zero.
        _bag.ChangeWeaponMeta(0, InventoryCellMetadata.Create(new WeaponAmmoCellMetadata(1)));
        Assert.Equal((Success, WrongOperation), (_bag.TrySpendWeaponAmmo(Pistol), _bag.TrySpendWeaponAmmo(Pistol)));
        Assert.Equal(0, _bag.GetWeaponAmmo(Pistol));
    }

    /// <summary>
    /// The two masks differ only in RevealIdentity, which decides the answer. Id 0 hides nobody.
    /// </summary>
    [Theory]
    [InlineData(Mask, true)]
    [InlineData(OpenMask, false)]
    [InlineData(0u, false)]
    public void Masks_hide_who_wears_them(uint mask, bool isHidden)
    {
        _bag.EquipClothesItem(EGeometry.Mask, mask, default, null);
        Assert.Equal(isHidden, _bag.HasIdentityHidingMask());
    }

    [Fact]
    public void A_search_takes_contraband_and_on_request_weapons_but_no_clothes()
    {
        Pack(Pistol, Brick, Rounds, Soup);
        _bag.TryEquipWeapon(0);
        // The first pass takes only what is marked IsIllegal, the brick. Rounds and pistol are of
        // the Weapon category and go in the second.
        _bag.RemoveIllegalInInventory(includeWeaponCategory: false);
        _bag.RemoveIllegalInEquip(includeWeaponCategory: false);
        Assert.Equal((1u, 0u, Pistol), (_bag.GetCount(Rounds), _bag.GetCount(Brick), _bag.EquipData.WeaponsData![0].ItemId));
        _bag.RemoveIllegalInInventory(includeWeaponCategory: true);
        _bag.RemoveIllegalInEquip(includeWeaponCategory: true);
        Assert.Equal((0u, 1u, 0u), (_bag.GetCount(Rounds), _bag.GetCount(Soup), _bag.EquipData.WeaponsData![0].ItemId));
    }

    private void Pack(params uint[] things)
    {
        // Gives the bag four new cells and hands its present EquipData back, so what is worn
        // stays.
        _bag.Fill(InventoryCreateUtils.CreateData(4, 10), _bag.EquipData);
        foreach (var (i, thing) in things.Index())
            _bag.AddItem(i, Of(thing));
    }
}
