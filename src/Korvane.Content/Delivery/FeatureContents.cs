namespace Korvane.Content.Delivery;

/// <summary>The content of every feature, one line each, in any order.</summary>
public static class FeatureContents
{
    public static IReadOnlyList<FeatureContent> All { get; } =
    [
        new ItemViewManagement.HudLayoutContent(),
        new Fraction.Army.ArmyContent(),
        new Farm.FarmContent(),
        new Fishing.FishingContent(),
        new Jobs.JobsContent(),
        new Menu.MenuContent(),
        new Vehicles.VehicleContent(),
        new Vehicles.Ownership.CarTradeContent(),
        new Triggers.TriggersContent(),
        new Triggers.HospitalContent(),
        new People.Players.PlayersContent(),
        new Items.ItemsContent(),
        new City.CityContent(),
        new Map.MapContent(),
        new Inventory.InventoryContent(),
        new Phone.PhoneContent(),
        new RadialMenu.RadialMenuContent(),
        new Radio.RadioContent(),
        new NPC.HostContent(),
        new Documents.PapersContent(),
        new Tutorial.LessonsContent(),
        new Chat.TalkContent(),
        new Money.BankingContent(),
        new Shop.ShopContent(),
        new Admin.StaffContent(),
        new Trade.TradingContent(),
        new Quests.QuestContent(),
        new RealEstate.RealEstateContent(),
        new Enterprise.EnterpriseContent(),
        new Fraction.FactionsContent(),
        new Donation.KvShopContent(),
        new Fraction.Police.LawContent(),
        new Weapons.WeaponContent(),
        new Fraction.GangContent(),
        new Fraction.MediaContent(),
        new Fraction.MedicContent(),
        new Fraction.SupplyContent(),
        new CharacterCustomization.DressingContent(),
    ];
}
