namespace Korvane.Content.Delivery;

/// <summary>The content of every feature, one line each, in any order.</summary>
public static class FeatureContents
{
    public static IReadOnlyList<FeatureContent> All { get; } =
    [
        new HudLayout.HudLayoutContent(),
        new Army.ArmyContent(),
        new Farm.FarmContent(),
        new Fishing.FishingContent(),
        new Jobs.JobsContent(),
        new Menu.MenuContent(),
        new Vehicles.VehicleContent(),
        new CarTrade.CarTradeContent(),
        new Triggers.TriggersContent(),
        new Triggers.HospitalContent(),
        new People.Players.PlayersContent(),
        new Items.ItemsContent(),
        new City.CityContent(),
        new Maps.MapContent(),
        new Inventory.InventoryContent(),
        new Phone.PhoneContent(),
        new RadialMenu.RadialMenuContent(),
        new Airwaves.RadioContent(),
        new People.Hosts.HostContent(),
        new Papers.PapersContent(),
        new Lessons.LessonsContent(),
        new Talk.TalkContent(),
        new Banking.BankingContent(),
        new Shopping.ShopContent(),
        new Staff.StaffContent(),
        new Trading.TradingContent(),
        new Quests.QuestContent(),
        new RealEstate.RealEstateContent(),
        new Enterprise.EnterpriseContent(),
        new Factions.FactionsContent(),
        new KvShop.KvShopContent(),
        new Law.LawContent(),
        new Weapons.WeaponContent(),
        new Factions.GangContent(),
        new Factions.MediaContent(),
        new Factions.MedicContent(),
        new Factions.SupplyContent(),
        new Dressing.DressingContent(),
    ];
}
