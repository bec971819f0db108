/*
 * Gives the names of the vehicle models and the messages about doors, fuel, papers and handling.
 * The names are put together from two sources: VehicleModels has the number and the English name
 * of each model, and the array here adds the Russian one by that number. Everything is joined
 * once, when the class is initialised, and a model without a Russian name makes that fail, so all
 * texts here are lost with it and not just that name.
 */
using Korvane.Content.Vehicles;

namespace Korvane.Content.Texts;

/// <summary>
/// The array of Russian names has to stay above All, because static fields and properties are
/// initialised in the order they are written, and All reads the array while it is being built.
/// Below All it would still be null at that moment.
/// </summary>
public static class VehicleTexts
{
    /// <summary>By number of the model.</summary>
    private static readonly string[] RussianNames =
    [
        "Чайник", "Бисквит", "Орех", "Ячмень", "Фенхель", "Вареник", "Горчица", "Имбирь", "Каштан", "Гвоздика", "Марципан",
        "Паприка", "Шафран", "Котёл", "Венчик", "Тёрка", "Шампур",
    ];

    /// <summary>
    /// Numbers of models start at 1 and the array at 0, hence the subtraction: model 12 gets the
    /// key _vehicle12 and the name at index 11, "Паприка". There are 17 names, so ids have to lie
    /// between 1 and 17, and a model 18 needs its name added at the end first. Reordering the names
    /// would give models the wrong ones without any error. The other _vehicle keys go on with a
    /// letter, so they can't meet those of models.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        .. VehicleModels.All.Select(model => new GameText($"_vehicle{model.Id}", model.Name, RussianNames[model.Id - 1])),
        new("_vehicleLocked", "Locked", "Заперто"),
        new("_vehicleUnlocked", "Unlocked", "Открыто"),
        new("_vehicleIsLocked", "Locked. Somebody is fond of it.", "Заперто. Кто-то этой машиной дорожит."),
        new("_vehicleKnock", "{0} wants to get in. The doors are locked: “Controls” opens them.", "{0} хочет сесть к вам. Двери заперты: откройте их в «Управлении»."),
        new("_vehicleNotYours", "You have no key for this one.", "От этой машины у вас нет ключа."),
        new("_vehicleSeatTaken", "That seat is taken.", "Место уже занято."),
        new("_vehicleOnlyDriverSeat", "Only the driver's seat is free.", "Свободно только место водителя."),
        new("_vehicleTrunkOpened", "Boot open", "Багажник открыт"),
        new("_vehicleTrunkClosed", "Boot locked", "Багажник заперт"),
        new("_vehicleRepaired", "Good as new", "Машина снова как новая"),
        new("_vehicleHoodOpened", "Bonnet open", "Капот открыт"),
        new("_vehicleHoodClosed", "Bonnet shut", "Капот закрыт"),
        new("_vehicleHoodIsClosed", "Open the bonnet first.", "Сначала откройте капот."),
        new("_vehicleGone", "That vehicle is gone.", "Этой машины здесь уже нет."),
        new("_vehicleDriftOn", "Drift mode on. Mind the orange trees.", "Режим дрифта включён. Берегите апельсины."),
        new("_vehicleDriftOff", "Drift mode off. All four wheels behave again.", "Режим дрифта выключен. Колёса снова слушаются."),
        new("_vehicleShiftBegun", "You are on duty.", "Вы на смене."),
        new("_vehicleShiftOver", "You are off duty.", "Смена окончена."),
        new("_notificationsWrongFuel", "There are no plugs here. Electric cars charge at Old Quay, Linden and Exchange.",
            "Здесь не заряжают. Розетки есть на заправках «Старый причал», «Липовая» и «Биржа»."),
        new("_notificationsFull", "It's full already.", "Уже под завязку."),
        new("_notificationsRefuelled", "{0}\u00A0L for {1}.", "Залито {0}\u00A0л за {1}."),
        new("_notificationsCharged", "{0}\u00A0kWh for {1}.", "Заряжено {0}\u00A0кВт·ч за {1}."),
        new("_vehiclePapers", "Vehicle papers", "Документы на машину"),
        new("_vehicleOwner", "Owner", "Владелец"),
        new("_vehicleOfCity", "The city", "Город"),
        new("_vehicleOwners", "Drivers", "Водителей"),
        new("_vehicleNumber", "Register no.", "Номер в реестре"),
        new("_vehicleMileage", "Mileage", "Пробег"),
        new("_vehiclePaint", "Paint", "Цвет"),
        new("_tuneTitle", "Handling", "Управляемость"),
        new("_tuneMass", "Mass, kg", "Масса, кг"),
        new("_tuneTorque", "Engine torque, Nm", "Крутящий момент, Н·м"),
        new("_tuneTopSpeed", "Top speed, km/h", "Предел скорости, км/ч"),
        new("_tuneBrakes", "Brakes, Nm", "Тормоза, Н·м"),
        new("_tuneSprings", "Springs", "Пружины"),
        new("_tuneDampers", "Dampers", "Амортизаторы"),
        new("_tuneDownForce", "Downforce", "Прижимная сила"),
        new("_tuneSteering", "Steering speed, %", "Скорость руля, %"),
        new("_tuneCounterSteering", "Countersteering, %", "Подруливание в заносе, %"),
        new("_tuneReset", "Reset", "Сбросить"),
        new("_tuneBalance", "Centre of mass", "Центр масс"),
        new("_tuneApply", "Apply", "Применить"),
        new("_vehicleNoFuel", "The tank is empty. The garage on the map sells petrol cans.", "Бак пуст. Канистры продаются в автосервисе, он есть на карте."),
        new("_vehicleNoPower", "The battery is empty. The garage on the map sells charging bricks.", "Батарея разряжена. Зарядные кирпичи продаются в автосервисе, он есть на карте."),
        new("_vehicleSunken", "The engine is full of water. It won't start down here.", "Двигатель залило водой. Под водой он не заведётся."),
    ];
}
