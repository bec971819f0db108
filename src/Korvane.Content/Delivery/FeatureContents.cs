/*
 * Holds one content object for each listed feature, from which others gather what the features
 * bring. GameConfigs, for one, flattens ProjectTuning, MenuTuning and Tuning from this list, in
 * its order and after most of its own entries. A feature that is not listed here adds nothing
 * there.
 */
namespace Korvane.Content.Delivery;

/// <summary>The content of every feature, one line each, by the name of its class.</summary>
public static class FeatureContents
{
    /// <summary>
    /// Built once, when the class is first used, so all callers share the same objects. A
    /// constructor that reads this list would still find null, and one that throws would make the
    /// class unusable for the whole process.
    /// </summary>
    public static IReadOnlyList<FeatureContent> All { get; } =
    [
        new Admin.AdminContent(),
        new Fraction.Army.ArmyContent(),
        new CharacterCustomization.CharacterCustomizationContent(),
        new Chat.ChatContent(),
        new City.CityContent(),
        new Documents.DocumentsContent(),
        new Donation.DonationContent(),
        new Enterprise.EnterpriseContent(),
        new Farm.FarmContent(),
        new Fishing.FishingContent(),
        new Fraction.FractionContent(),
        new Fraction.GangContent(),
        new Triggers.HospitalContent(),
        new Inventory.InventoryContent(),
        new ItemViewManagement.ItemViewManagementContent(),
        new Items.ItemsContent(),
        new Jobs.JobsContent(),
        new Map.MapContent(),
        new Fraction.MediaContent(),
        new Fraction.MedicContent(),
        new Menu.MenuContent(),
        new Money.MoneyContent(),
        new NPC.NpcContent(),
        new Vehicles.Ownership.OwnedVehiclesContent(),
        new Phone.PhoneContent(),
        new People.Players.PlayersContent(),
        new Fraction.Police.PoliceContent(),
        new Quests.QuestContent(),
        new RadialMenu.RadialMenuContent(),
        new Radio.RadioContent(),
        new RealEstate.RealEstateContent(),
        new Shop.ShopContent(),
        new Fraction.SupplyContent(),
        new Trade.TradeContent(),
        new Triggers.TriggersContent(),
        new Tutorial.TutorialContent(),
        new Vehicles.VehicleContent(),
        new Weapons.WeaponContent(),
    ];
}
