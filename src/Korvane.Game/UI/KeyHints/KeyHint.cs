namespace Korvane.Game.UI.KeyHints;

/// <summary>Something that a player can do, and the actions whose keys do it.</summary>
public sealed record KeyHint(string TextKey, params string[] Actions);

/// <summary>The keys for one way of getting about.</summary>
/// <param name="First">What a newcomer needs at once.</param>
public sealed record KeySet(string TitleKey, IReadOnlyList<KeyHint> First, IReadOnlyList<KeyHint> Further)
{
    public static KeySet OnFoot { get; } = new("_keysOnFoot",
    [
        new("_keyWalk", "Player/Move"), new("_keyLook", "Camera/Look"), new("_keyRun", "Player/Sprint"),
        new("_keyJump", "Player/Jump"), new("_keyRing", "Shared/RadialMenu"), new("_keyMenu", "UI/Menu"),
    ],
    [
        new("_keyUse", "Player/Interaction"), new("_keySpecial", "Shared/SpecialInteraction"),
        new("_keyDrive", "Shared/BoardingDriver"), new("_keyRide", "Shared/BoardingPassenger"), new("_keyPunch", "Player/Action"),
        new("_keyReach", "UI/Reach"),
    ]);

    public static KeySet Armed { get; } = new("_keysArmed",
    [
        new("_keyFire", "Player/Action"), new("_keyAim", "Player/Aim"), new("_keyReload", "Player/Reload"), new("_keySwitch", "Player/Switch"),
    ], []);

    /// <summary>On foot and at the wheel alike.</summary>
    public static KeySet Always { get; } = new("_keysAlways", [],
    [
        new("_keyChat", "Shared/Chat"), new("_keyTalk", "Voice/Voice"), new("_keyBag", "Shared/Inventory"), new("_keyPhone", "Shared/Phone"),
        new("_keyMap", "Shared/Map"), new("_keyMouse", "Dev/Alt"), new("_keyClear", "Dev/Alt", "Dev/V"),
    ]);

    /// <summary>For officers, in their own cars.</summary>
    public static KeyHint Megaphone { get; } = new("_keyMegaphone", "Voice/CarMegaphone");

    /// <summary>For those who look after the city.</summary>
    public static KeyHint Staff { get; } = new("_adminPanelTitle", "Dev/Dev");

    public static KeySet AtWheel { get; } = new("_keysAtWheel",
    [
        new("_keyGas", "Vehicle/Throttle"), new("_keyBrake", "Vehicle/Brake"),
        new("_keySteer", "Vehicle/SteerLeft", "Vehicle/SteerRight", "Vehicle/Steer"),
        new("_keyHandbrake", "Vehicle/Handbrake"), new("_keyLights", "Vehicle/LowBeam", "Vehicle/HighBeam"), new("_keyGetOut", "Shared/BoardingDriver"),
    ],
    [
        new("_keyEngine", "Vehicle/StartStopEngine"),
        new("_keyIndicators", "Vehicle/LeftIndicator", "Vehicle/RightIndicator"), new("_keyHazard", "Vehicle/HazardLights"),
        new("_keyHorn", "Vehicle/Horn"), new("_keyRadio", "Shared/Radio"),
    ]);
}
