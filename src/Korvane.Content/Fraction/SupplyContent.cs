/*
 * Supplies two linked features: supply runs that fill a faction's store, and workshops that use up
 * the material in it. It brings the goods, the wording, a screen for each of the two and a gallery
 * sample of each. Goods and workshop settings come from WorkshopGoods and WorkshopTable; the class
 * itself adds only texts and samples. WorkshopTable.Config goes both to the tuning and to the
 * gallery, so the sample shows the workshops as configured. No state is kept here, and the lists
 * are built again on each read.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Fraction.Supply;
using Korvane.Game.UI.Fraction.Workshop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Game.UI.ViewService.Providers.Shop;
using Quillon.Interface;

namespace Korvane.Content.Fraction;

/// <summary>What fills the factions' stores, and what is made of it.</summary>
public sealed class SupplyContent : FeatureContent
{
    /// <summary>
    /// The medical supplies are not among the goods added here; they come in through Remedies and
    /// the medics' feature.
    /// </summary>
    public override IEnumerable<Item> Items => WorkshopGoods.All;

    public override IEnumerable<GameText> Texts =>
    [
        new("_supplyArmy", "Garrison supplies", "Снабжение гарнизона"),
        new("_supplyArmyInfo", "Crates for the store at Gannet Gate. Somebody has to fetch them with one of your own vehicles.",
            "Ящики для склада у ворот «Олуши». Их нужно привезти на служебной машине."),
        new("_supplyMedic", "Medical supplies", "Медикаменты"),
        new("_supplyMedicInfo", "Boxes for the ward cupboard. Somebody has to fetch them with one of your own vehicles.", "Коробки для шкафа в отделении. Их нужно привезти на служебной машине."),
        new("_supplyReady", "Ready in", "Будет готово через"),
        new("_supplyNext", "Next order in", "Следующий заказ через"),
        new("_supplyDelay", "{0}\u00A0min", "{0}\u00A0мин"),
        new("_supplyWait", "{0}\u00A0h {1}\u00A0min", "{0}\u00A0ч {1}\u00A0мин"),
        new("_supplyOrder", "Order", "Заказать"),
        new("_supplyDesk", "Order supplies", "Заказ снабжения"),
        new("_supplyLoadPoint", "Supplies to load", "Груз для погрузки"),
        new("_supplyUnloadPoint", "Supplies to unload", "Разгрузка"),
        new("_offerSupply", "Order supplies", "Заказать груз"),
        new("_offerSupplyLoad", "Load", "Погрузить"),
        new("_offerSupplyUnload", "Unload", "Разгрузить"),
        new("_supplyLoading", "Loading a crate", "Грузим ящик"),
        new("_supplyUnloading", "Unloading a crate", "Выгружаем ящик"),
        new("_supplyOrdered", "Supplies are ordered. They're ready in {0} minutes.", "Груз заказан. Он будет готов через {0}\u00A0мин."),
        new("_supplyCanBeFetched", "The supplies are ready. The sign “Work” on your map leads to them.", "Груз готов. Он там, где на карте знак «Работа»."),
        new("_supplyLoaded", "All crates are in the car. Take them to the base.", "Все ящики в машине. Везите на базу."),
        new("_supplyDone", "The store is full again. Thank you for the ride.", "Склад снова полон. Спасибо за рейс."),
        new("_supplyBusy", "Supplies are on the way already. Fetch those first.", "Груз уже в пути. Сначала привезите его."),
        new("_supplyNothing", "Nothing to load here. Order supplies at the base first.", "Здесь пока нечего грузить. Сначала закажите груз на базе."),
        new("_supplyEmptyCar", "There are no crates in this car. Load them at the warehouse.", "В этой машине нет ящиков. Погрузите их на складе."),
        new("_supplyNeedsCar", "Park one of your faction's cars within ten metres.", "Поставьте служебную машину не дальше десяти метров."),
        new("_supplyRankTooLow", "Only higher ranks order supplies. Ask one of them.", "Груз заказывают старшие по рангу. Попросите их."),
        new("_workshopEmpty", "Workshop", "Мастерская"),
        new("_workshopPoint", "Workshop", "Мастерская"),
        new("_workshopClosed", "The workshop is closed. Those with a higher rank have the key.", "Мастерская закрыта. Ключ у старших по рангу."),
        new("_offerWorkshop", "Make things", "Изготовить"),
        new("_workshopWard", "Ward cupboard", "Шкаф в отделении"),
        new("_workshopDesk", "Desk drawer", "Ящик стола"),
        new("_workshopProps", "Props room", "Реквизиторская"),
        new("_workshopArmoury", "Armoury", "Оружейная"),
        new("_workshopBackRoom", "Back room", "Подсобка"),
        new("_workshopMedicine", "Medicine", "Лекарства"),
        new("_workshopTools", "Tools", "Инструменты"),
        new("_workshopArms", "Gear", "Снаряжение"),
        new("_workshopClothes", "Clothes", "Одежда"),
        new("_workshopAsk", "{0}: for whom?", "{0} — для кого?"),
        new("_workshopForMe", "For me", "Себе"),
        new("_workshopForStore", "For the store", "На склад"),
        new("_workshopMade", "Done. Material left in the store: {0}.", "Готово. Материала на складе: {0}."),
        new("_workshopNoMaterial", "The store has too little material. A supply run brings more.", "На складе мало материала. Его привозят рейсом снабжения."),
    ];

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<SupplyOrderViewProvider, SupplyOrderView>(EViewSortingOrder.Center, Window),
        Screen<FractionWorkshopViewProvider, FractionWorkshopView>(EViewSortingOrder.Center, Window),
    ];

    /// <summary>
    /// One config covers the workshops of the factions; supply runs have no settings in this list.
    /// </summary>
    public override IEnumerable<object> Tuning => [WorkshopTable.Config];

    /// <summary>
    /// The workshop sample looks up Gang1 in the real table, so that faction has to keep an entry
    /// there for the sample to work. The view gets its goods through callbacks: the first turns an
    /// id into an item config, or null where the catalogue finds nothing, and the second answers at
    /// once with a null picture, so the sample waits for no image to load.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("supply", static () => HudScreens.Show(HudScreens.Fill(new SupplyOrderView(), static view => view.Initialize(5, 60, ESupplyType.Medic)))),
        ("workshop", static () => HudScreens.Show(HudScreens.Fill(new FractionWorkshopView(), static view => view.Initialize(
            WorkshopTable.Config.Workshops[EFraction.Gang1], WorkshopTable.Config.Categories, default,
            static id => ItemCatalogue.Find((int)id)?.ToConfig(), static (_, _) => Task.FromResult<Picture?>(null))))),
    ];
}
