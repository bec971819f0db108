/*
 * Holds the one list through which features reach the scopes. ProjectScope, MenuScope and
 * GameSystemsRegistrar each walk it and call RegisterProject, RegisterMenu or RegisterGame on
 * every entry while their container is being built. A feature overrides only the calls it needs,
 * as the base versions do nothing. A feature that is missing here therefore gets none of these
 * calls, and its services are absent without any error until something asks for them.
 */
using Korvane.Game.Core.Fair;
using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>
/// Every feature of the game client, one line each, with its folder: no further line has to be shared. Their order means
/// nothing.
/// </summary>
public static class Features
{
    /// <summary>
    /// Built once, when the list is first used, and then shared: the same feature objects register
    /// into every scope, and again each time a menu or city scope is built. State kept in a feature
    /// would thus outlive the scope it was meant for, so such state belongs in a registered
    /// service. The loops do follow the order of the list, and Autofac prefers the last
    /// registration of a service; the order stays meaningless only as long as no two features
    /// register the same service in one scope.
    /// </summary>
    public static IReadOnlyList<Feature> All { get; } =
    [
        new Core.Player.PlayerFeature(),
        new Core.Player.Actions.Death.DeathFeature(),
        new Core.PlayerSpawn.SpawnFeature(),
        new Core.PlayerIndicators.PlayerIndicatorsFeature(),
        new Core.AdminNametags.AdminNametagsFeature(),
        new Core.AnimationPlaying.AnimationPlayingFeature(),
        new Core.ChatSystem.ChatFeature(),
        new Core.Farm.FarmFeature(),
        new Core.Fishing.FishingFeature(),
        new Core.Furniture.FurnitureFeature(),
        new Core.Jobs.JobsFeature(),
        new Core.Labels.LabelsFeature(),
        new Core.Minigames.MinigamesFeature(),
        new Core.Money.MoneyFeature(),
        new Core.Nickname.NicknameFeature(),
        new Core.RadialMenu.RadialMenuFeature(),
        new Core.Radio.RadioFeature(),
        new Core.SkySystem.SkyFeature(),
        new Core.SoundServices.SoundsFeature(),
        new Core.Teleport.TeleportFeature(),
        new Core.Triggers.TriggersFeature(),
        new Core.Vehicle.VehicleFeature(),
        new Core.Vehicle.OwnedVehiclesFeature(),
        new Meta.AdminPanel.AdminFeature(),
        new Meta.Fraction.Army.ArmyFeature(),
        new Meta.Fraction.Gang.GangFeature(),
        new Meta.Fraction.Media.MediaFeature(),
        new Meta.Fraction.Medic.MedicFeature(),
        new Meta.Fraction.Supply.SupplyFeature(),
        new Meta.Fraction.Workshop.WorkshopFeature(),
        new Meta.Fraction.FractionFeature(),
        new Meta.Fraction.Police.PoliceFeature(),
        new Meta.CharacterCustomization.CreationRoom.CreationRoomFeature(),
        new Meta.CharacterCustomization.FittingRoomFeature(),
        new Meta.Demorgan.DemorganFeature(),
        new Meta.Documents.DocumentsFeature(),
        new Meta.DestinationPointer.DestinationPointerFeature(),
        new Meta.PublicRooms.PublicRoomsFeature(),
        new Meta.Report.ReportFeature(),
        new Meta.WrittenExam.WrittenExamFeature(),
        new UI.Alert.AlertFeature(),
        new UI.DonationShop.DonationFeature(),
        new UI.ItemViewManagement.ItemViewManagementFeature(),
        new UI.KeyHints.KeyHintsFeature(),
        new UI.MainMenu.View.Authorization.AuthorizationFeature(),
        new UI.MainMenu.View.Introduction.IntroductionFeature(),
        new UI.MainMenu.View.Lobby.LobbyFeature(),
        new UI.Map.MapFeature(),
        new UI.Menu.MenuFeature(),
        new UI.Tutorial.TutorialFeature(),
        new UI.VoiceChat.VoiceChatFeature(),
        new Meta.NPC.NpcFeature(),
        new Meta.Phone.PhoneFeature(),
        new FairFeature(),
        new InventoryFeature(),
        new Meta.Shop.ShopFeature(),
        new Meta.Trade.TradeFeature(),
        new Meta.Quest.QuestFeature(),
        new Meta.RealEstate.RealEstateFeature(),
        new Meta.Business.BusinessFeature(),
        new Core.Weapon.WeaponFeature(),
    ];
}
