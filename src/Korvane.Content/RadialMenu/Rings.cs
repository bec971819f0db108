/*
 * Describes the radial menus as data: Config maps the type of a buttons handler to the buttons of
 * its ring, each with an enum value, an icon and a text key. Dynamic buttons also carry the type
 * of the handler that decides whether they are visible, and some rings name a creation handler.
 * Cash and Cuffs make the buttons that recur on several rings, and Seats is the creation handler
 * that two rings share. RadialMenuContent publishes Config as tuning and RingGallery draws its
 * samples from it, so a change here reaches both.
 */
extern alias MaterialIcons;

using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.RadialMenu.VisibleHandlers;
using Korvane.Game.Core.Vehicle.RadialMenu;
using static MaterialIcons::Material.Icons.MaterialIconKind;
using Inside = Korvane.Game.Core.RadialMenu.ButtonHandlers.EVehicleInsideRadialMenuButtonType;
using Outside = Korvane.Game.Core.RadialMenu.ButtonHandlers.EVehicleOutsideRadialMenuButtonType;
using Own = Korvane.Game.Core.RadialMenu.EDefaultRadialButton;
using Person = Korvane.Game.Core.RadialMenu.EPlayerInteractionRadialButton;
using Police = Korvane.Game.Core.RadialMenu.EPlayerFractionPoliceRadialButton;

namespace Korvane.Content.RadialMenu;

/// <summary>What stands on each ring, clockwise from the top. Those at the end come and go.</summary>
public static class Rings
{
    /// <summary>
    /// Static initialisers run from top to bottom, so this field must stay above Config. Further
    /// down it would still be null while Config is built, and the rings for passengers and for
    /// handcuffed passengers would store null as their creation handler. Both hold this one
    /// instance.
    /// </summary>
    private static readonly VehiclePassengerButtonCreationHandlerConfig Seats = new(new(0, CarSeat, "_ringEmptySeat"));

    /// <summary>
    /// Built once and looked up by handler type. With this form of initialiser a repeated type
    /// replaces the earlier entry without an error, so check that the key of a new ring isn't taken
    /// yet. The buttons of one ring may come from different enums: the police ring includes
    /// Own.WantedGive, and the ring inside a vehicle includes EStaffRadialButton.Tune. Equal
    /// numbers in two enums are still different values, so buttons have to be told apart by type
    /// and value together, not by number.
    /// </summary>
    public static RadialMenuServiceConfig Config { get; } = new()
    {
        DefaultType = typeof(DefaultRadialMenuButtonsHandler),
        Configs = new Dictionary<Type, RadialMenuConfig>
        {
            [typeof(DefaultRadialMenuButtonsHandler)] = new(
                new(Own.Inventory, BagPersonal, "_ringBag"), new(Own.Phone, Cellphone, "_ringPhone"), new(Own.Animation, HandWave, "_ringGestures"),
                new(Own.Quest, FlagCheckered, "_ringQuests"), new(Own.Docs, CardAccountDetails, "_ringDocuments"), new(Own.Help, Lifebuoy, "_ringStuck"))
            {
                DynamicButtons =
                [
                    new(Own.Fraction, AccountGroup, "_ringFaction", typeof(FractionVisibleHandler)),
                    new(Own.MedicCalls, Ambulance, "_ringMedicCalls", typeof(MedicWorkVisibleHandler)),
                    new(Own.RealEstate, HomeCityOutline, "_ringHouse", typeof(InsideHouseVisibleHandler)),
                    new(Own.Advertisement, Newspaper, "_ringAdverts", typeof(MediaVisibleHandler)),
                    new(Own.OpenTablet, TabletDashboard, "_ringTablet", typeof(PoliceWorkVisibleHandler)),
                    new(Own.GangCapture, FlagVariant, "_ringCapture", typeof(GangVisibleHandler)),
                    new(Own.ArmySituationReport, ClipboardText, "_ringReport", typeof(ArmyGuardWorkHandler)),
                    new(Own.ArmyGuardDutyStart, ShieldAccount, "_ringGuardStart", typeof(ArmyGuardDutyStartHandler)),
                    new(Own.ArmyGuardDutyCancel, ShieldOff, "_ringGuardCancel", typeof(ArmyGuardDutyCancelHandler)),
                    new(Own.ArmyGuardDutyLeave, ShieldOff, "_ringGuardLeave", typeof(ArmyGuardDutyLeaveHandler)),
                ],
            },
            [typeof(SubAnimationRadialMenuButtonsHandler)] = new(new ButtonViewData(EAnimationRadialButton.Animation, ViewList, "_ringAllGestures"))
            {
                CreationHandler = new AnimationPlayingButtonCreationHandlerConfig(),
            },
            [typeof(SubDocsRadialMenuButtonsHandler)] = new(new ButtonViewData(EDocsRadialButton.Docs, CardAccountDetails, "_ringDocuments")),
            [typeof(InteractWithPlayerRadialMenuButtonsHandler)] = new(
                new(Person.Trade, HandCoin, "_ringTrade") { NeedsAnswer = true }, new(Person.ShowDocs, CardAccountDetails, "_ringShowDocuments") { NeedsAnswer = true })
            {
                // Ten candidates that join Trade and ShowDocs. Five of them, the cuffs, convoy,
                // mask, search and officer card, name ArmyActionButtonsVisibleHandler, so one
                // handler type governs them together. The same five actions are fixed buttons on
                // the police ring, with the same icons and texts but with values of the Police
                // enum. A new icon or text for one of them therefore has to be entered in both
                // rings, except for the cuffs, whose look comes from the Cuffs helpers.
                DynamicButtons =
                [
                    new(Person.Revive, MedicalBag, "_ringRevive", typeof(KnockedVisibleHandler)),
                    new(Person.Friendship, Handshake, "_ringFriend", typeof(StrangerVisibleHandler)) { NeedsAnswer = true },
                    new(Person.Fraction, AccountGroup, "_ringFaction", typeof(FractionVisibleHandler)),
                    new(Person.FractionPolice, PoliceBadge, "_ringPolice", typeof(PoliceWorkVisibleHandler)),
                    new(Person.FractionMedic, Pill, "_ringMedic", typeof(MedicWorkVisibleHandler)) { NeedsAnswer = true },
                    Cuffs<ArmyActionButtonsVisibleHandler>(Person.PutOnHandcuffs),
                    new(Person.Convoy, Walk, "_ringConvoy", typeof(ArmyActionButtonsVisibleHandler)),
                    new(Person.TearOffMask, DramaMasks, "_ringMask", typeof(ArmyActionButtonsVisibleHandler)),
                    new(Person.SearchForIllegal, Magnify, "_ringSearch", typeof(ArmyActionButtonsVisibleHandler)),
                    new(Person.ShowOfficerCard, Badge, "_ringOfficerCard", typeof(ArmyActionButtonsVisibleHandler)) { NeedsAnswer = true },
                ],
            },
            [typeof(PlayerFractionRadialMenuButtonsHandler)] = new(
                new(EPlayerFractionRadialButton.Invite, AccountPlus, "_ringInvite") { NeedsAnswer = true }, new(EPlayerFractionRadialButton.Remove, AccountRemove, "_ringDismiss")),
            [typeof(PlayerFractionPoliceRadialMenuButtonsHandler)] = new(
                new(Police.IssueTicket, TicketConfirmation, "_ringTicket"), Cuffs(Police.PutOnHandcuffs), new(Police.Convoy, Walk, "_ringConvoy"),
                new(Police.SearchForIllegal, Magnify, "_ringSearch"), new(Police.TearOffMask, DramaMasks, "_ringMask"),
                new(Police.Arrest, Gavel, "_ringArrest"), new(Police.RemoveLicense, CardRemove, "_ringLicence"),
                new(Police.ShowOfficerCard, Badge, "_ringOfficerCard") { NeedsAnswer = true }, new(Own.WantedGive, Star, "_ringWanted"),
                new(Police.ClearWanted, StarOff, "_ringClearWanted")),
            [typeof(PlayerFractionMedicRadialMenuButtonsHandler)] = new(new ButtonViewData(EPlayerFractionMedicRadialButton.Pill, Pill, "_ringPill")),
            [typeof(PlayerTradeRadialMenuButtonsHandler)] = new(
            [
                new(EPlayerTradeRadialButton.Trade, SwapHorizontal, "_ringSwap"), .. Cash(EPlayerTradeRadialButton.Money100,
                    EPlayerTradeRadialButton.Money250, EPlayerTradeRadialButton.Money500, EPlayerTradeRadialButton.Money1000),
            ]),
            [typeof(FractionRadialMenuButtonsHandler)] = new(new ButtonViewData(EFractionRadialButton.Leave, ExitRun, "_ringLeaveFaction")),
            [typeof(StartQuestCarRadialMenuButtonsHandler)] = new(new ButtonViewData(Outside.Inventory, CarBack, "_ringBootOpen")),
            [typeof(VehicleOutsideRadialMenuButtonsHandler)] = new(
                new(Outside.Lock, CarKey, "_ringLock"), new(Outside.Inventory, CarBack, "_ringBootOpen"), new(Outside.InventoryLock, LockOpen, "_ringBoot"),
                new(Outside.Hood, Engine, "_ringHood"), new(Outside.Repair, CarWrench, "_ringRepair"), new(Outside.Refuel, GasStation, "_ringRefuel"),
                new(Outside.DataSheet, CarInfo, "_ringPapers"))
            {
                DynamicButtons =
                [
                    new(Outside.PutUpright, RotateOrbit, "_ringUpright", typeof(LyingButtonVisibleHandler)),
                    new(Outside.Sell, Sale, "_ringSell", typeof(SellButtonVisibleHandler)),
                    new(Outside.StartFractionWork, AccountHardHat, "_ringShift", typeof(FractionStartWorkButtonVisibleHandler)),
                    new(Outside.FractionPolice, PoliceBadge, "_ringPolice", typeof(VehiclePoliceVisibleHandler)),
                ],
            },
            [typeof(VehicleInsideRadialMenuButtonsHandler)] = new(
                new(Inside.Lock, CarKey, "_ringLock"), new(Inside.Light, CarLightHigh, "_ringLights"), new(Inside.Hazard, HazardLights, "_ringHazard"),
                new(Inside.Passengers, CarSeat, "_ringSeats"), new(Inside.DataSheet, CarInfo, "_ringPapers"))
            {
                DynamicButtons =
                [
                    new(Inside.Drift, CarTractionControl, "_ringDrift", typeof(CarButtonVisibleHandler)),
                    new(Inside.Emergency, AlarmLight, "_ringSiren", typeof(EmergencyButtonVisibleHandler)),
                    new(Inside.Taxi, Taxi, "_ringTaxi", typeof(TaxiButtonVisibleHandler)),
                    new(EStaffRadialButton.Tune, Tune, "_tuneTitle", typeof(TuneButtonVisibleHandler)),
                ],
            },
            [typeof(VehiclePassengersRadialMenuButtonsHandler)] = new() { CreationHandler = Seats },
            [typeof(VehiclePoliceHandcuffedPassengersRadialMenuButtonsHandler)] = new() { CreationHandler = Seats },
            [typeof(VehiclePassengerTradeRadialMenuButtonsHandler)] = new(
            [
                new(EPassengerTradeRadialButton.Trade, SwapHorizontal, "_ringSwap"), .. Cash(EPassengerTradeRadialButton.Money100,
                    EPassengerTradeRadialButton.Money250, EPassengerTradeRadialButton.Money500, EPassengerTradeRadialButton.Money1000),
                new(EPassengerTradeRadialButton.Banish, ExitRun, "_ringThrowOut"),
            ]),
            [typeof(VehiclePoliceRadialMenuButtonsHandler)] = new(
                new(EVehiclePoliceRadialMenuButtonType.PutIn, CarSeat, "_ringPutIn"), new(EVehiclePoliceRadialMenuButtonType.PutOut, ExitRun, "_ringTakeOut")),
        },
    };

    /// <summary>
    /// Pairs buttons with amounts by position: the second button gets 250 and with it the text key
    /// _ringCash250. Callers must list the buttons from the smallest amount to the largest, since
    /// the enum value's own name isn't checked. Zip stops at the end of the shorter list, so a
    /// fifth button would vanish without an error, and three buttons would get 100, 250 and 500.
    /// The icon is written with its type because a bare Cash means this method here.
    /// </summary>
    private static IEnumerable<ButtonViewData> Cash(params Enum[] buttons) =>
        buttons.Zip((uint[])[100, 250, 500, 1000], (button, amount) => new ButtonViewData(button, MaterialIconKind.Cash, $"_ringCash{amount}"));

    /// <summary>
    /// A fixed button with two looks: handcuffs with _ringCuffs, and an open lock with _ringUncuff
    /// as the alternative. It only stores both and doesn't choose between them. The caller passes
    /// the value from its own enum, as the police ring does with Police.PutOnHandcuffs.
    /// </summary>
    private static ButtonViewData Cuffs(Enum button) => new(button, Handcuffs, "_ringCuffs")
    {
        AlternativeSprite = LockOpenVariant, AlternativeLocalizationKey = "_ringUncuff",
    };

    /// <summary>
    /// The same two looks for a button that comes and goes. The handler is stored as a Type, which
    /// tells the compiler nothing about what it implements, so the constraint on T rejects a class
    /// that can't decide visibility. T doesn't appear among the parameters and must be written out
    /// in the call; without it the overload above is meant, which has no visibility handler.
    /// </summary>
    private static DynamicButtonViewData Cuffs<T>(Enum button) where T : IRadialMenuButtonVisibleHandler => new(button, Handcuffs, "_ringCuffs", typeof(T))
    {
        // Keep both values equal to those in the overload above, or cuffing would look different
        // on the police ring and on the ring for another person.
        AlternativeSprite = LockOpenVariant, AlternativeLocalizationKey = "_ringUncuff",
    };
}
