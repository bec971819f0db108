using Korvane.Game.Core.Admin;
using Korvane.Game.Core.AdminNametags;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.MapData;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Data;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Business;
using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.ExitMarker;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.Meta.Fraction.Mechanics.Arrest;
using Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.Game.Meta.Gifts;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Premium;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.Meta.Sale;
using Korvane.Game.Meta.Shop;
using Korvane.Game.Meta.Trade;
using Korvane.Game.Meta.Work;
using Korvane.Game.UI.Phone.ScreenView.Settings;
using Quillon.Network;
using ShopItemData = Korvane.Game.Meta.Shop.ShopItemData;

namespace Korvane.Game.Tests.Network;

/// <summary>Every record that travels between the game and a server. One without a wire form breaks the build.</summary>
[NetworkMessage]
public readonly partial record struct AllRecords(
    PointData PointData, IdentifiedPoint IdentifiedPoint, RentablePointData RentablePointData, JointDriveData JointDriveData,
    InteriorData InteriorData, ExitMarkerData ExitMarkerData, Parameter Parameter, FractionInfo FractionInfo,
    NetworkHitData NetworkHitData, ConvoyData ConvoyData, ConvoyerData ConvoyerData, ConvoyedData ConvoyedData,
    global::Korvane.Game.Core.Player.States.VehicleState.VehicleState.SyncData VehicleSeat, AchievementData AchievementData,
    OwnedBusinessData OwnedBusinessData, ExperienceData ExperienceData, NotificationData NotificationData,
    NetworkPopUpData NetworkPopUpData, OwnedPositionRealEstateData OwnedPositionRealEstateData,
    FractionMembersPageData FractionMembersPageData, CaptureData CaptureData, CaptureSides CaptureSides,
    FractionSupplyOrderData FractionSupplyOrderData, DemorganState DemorganState, TriggerNetworkData TriggerNetworkData,
    WorkData WorkData, MotoControlData MotoControlData, VehicleFuelData VehicleFuelData, VehicleDoorData VehicleDoorData,
    VehicleSeatData VehicleSeatData, NetworkStreamerData NetworkStreamerData, NetworkPoseData NetworkPoseData,
    VehiclePassportNetData VehiclePassportNetData, CarControlData CarControlData, Vector3ShortData Vector3ShortData,
    GearData GearData, EngineData EngineData, WheelFrictionData WheelFrictionData, BrakeData BrakeData, SteerData SteerData,
    PartsData PartsData, ItemData ItemData, InventoryCellMetadata InventoryCellMetadata, InventoryData InventoryData,
    InventoryCell InventoryCell, MoveBetweenInventoriesData MoveBetweenInventoriesData, WeaponInventorySlot WeaponInventorySlot,
    ClothesInventorySlot ClothesInventorySlot, PlayerEquipInventoryData PlayerEquipInventoryData, ShootData ShootData,
    ServerMessage ServerMessage, FriendNetworkData FriendNetworkData, BusinessInfoPreparedData BusinessInfoPreparedData,
    AuctionLotPrepareData AuctionLotPrepareData, AuctionBetPrepareData AuctionBetPrepareData,
    BusinessOwnerPreparedData BusinessOwnerPreparedData, RealtorClassData RealtorClassData,
    RealEstatePreparedData RealEstatePreparedData, RealEstateOwnerPreparedData RealEstateOwnerPreparedData,
    RealtorPartInformation RealtorPartInformation, RealtorInformation RealtorInformation, BuyerData BuyerData, Item Item,
    ShopItemData ShopItemData, ShopData ShopData, TradeData TradeData, TradeMessage TradeMessage,
    FarmPointVisualData FarmPointVisualData, NetworkCropData NetworkCropData, CropLevelData CropLevelData,
    FarmingSkillData FarmingSkillData, TaxiCallData TaxiCallData, SupplyOrderData SupplyOrderData,
    FractionMemberData FractionMemberData, PlayerFractionData PlayerFractionData, FractionRankData FractionRankData,
    AlternativeClothesData AlternativeClothesData, ArmyWallData ArmyWallData, GuardPostData GuardPostData,
    PlayerCaptureStats PlayerCaptureStats, CaptureGangRegion CaptureGangRegion, GangRegion GangRegion, ArrestInfo ArrestInfo,
    IllegalData IllegalData, SearchResponse SearchResponse, CardAdMessageData CardAdMessageData, MedicCallData MedicCallData,
    TicketInfo TicketInfo, PaymentStatus PaymentStatus, TabletInfo TabletInfo, Call Call, SystemMessageData SystemMessageData,
    SystemNotifyData SystemNotifyData, MessageData MessageData, BlockedUser BlockedUser, MapPoint MapPoint,
    NetworkProfileData NetworkProfileData, QuestNodeState QuestNodeState, QuestClothesOption QuestClothesOption,
    ParkingLotSyncData ParkingLotSyncData, VehicleShopStockData VehicleShopStockData, VehicleSyncData VehicleSyncData,
    CoOwnersData CoOwnersData, ClothesShopData ClothesShopData, ClothesShopItemData ClothesShopItemData,
    ClothesShopPurchaseData ClothesShopPurchaseData, DonationCatalogData DonationCatalogData,
    DonationCurrencyPackData DonationCurrencyPackData, DonationServicePurchaseData DonationServicePurchaseData,
    DonationPurchaseResultData DonationPurchaseResultData, CaseCatalogData CaseCatalogData, CaseData CaseData,
    CaseLotData CaseLotData, CaseOpenResultData CaseOpenResultData, CaseLotResultData CaseLotResultData,
    CaseLotActionResultData CaseLotActionResultData, GiftData GiftData, PremiumCatalogData PremiumCatalogData,
    PremiumStateData PremiumStateData, PremiumRewardData PremiumRewardData, PremiumRewardResultData PremiumRewardResultData,
    AdminPlayerInfoData AdminPlayerInfoData, AdminPlayerVehicleInfo AdminPlayerVehicleInfo,
    AdminPunishmentEntry AdminPunishmentEntry, AdminChatMessage AdminChatMessage,
    AdminTeleportCategoryInfo AdminTeleportCategoryInfo, AdminTeleportPoint AdminTeleportPoint, AdminVehicleInfo AdminVehicleInfo,
    AdminFractionInfo AdminFractionInfo, AdminBusinessInfo AdminBusinessInfo, AdminServerInfoData AdminServerInfoData,
    AdminReportDto AdminReportDto, AdminReportMessageDto AdminReportMessageDto, AdminNametagData AdminNametagData,
    ServerLogEntryDto ServerLogEntryDto);
