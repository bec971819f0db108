/*
 * Collects the strings by which scenes, content, settings, sounds and animations are looked up,
 * grouped by the system that knows them. The compiler checks only the members' names, not that
 * anything exists under their values. A value may therefore change only together with what it
 * names, while a member can be renamed freely unless nameof is applied to it.
 */
namespace Korvane.Game;

/// <summary>The game's fixed words: keys under which something is stored, loaded or found.</summary>
public static partial class Constants
{
    public const string ProjectTitle = "Korvane";
    public const string LocalPlayerName = "Local Player";

    /// <summary>First and second name.</summary>
    public const string PlayerNicknameFormat = "{0} {1}";

    /// <summary>No key may be contained in the name of another scene: "already there" is decided by a part of the name.</summary>
    public static class Scene
    {
        /// <summary>
        /// The value differs from the member's name, so search for OpenWorld as well when looking
        /// for uses of this scene.
        /// </summary>
        public const string Game = "OpenWorld";
        public const string Server = "Server";
        public const string Bootstrap = "Bootstrap";
        public const string Menu = "Menu";
        public const string Loader = "Loader";
        public const string Lootbox = "Lootbox";
    }

    public static class AddressableLabelNames
    {
        public const string InventoryItem = "InventoryItem";
        public const string Preload = "Preload";
    }

    /// <summary>Of the groups in which content is built.</summary>
    public static class AddressableGroupNames
    {
        public const string Prefabs = "Prefabs";
        public const string Models = "Models";
        public const string WorldStreamingScenes = "WorldStreamingScenes";
        public const string Textures = "Textures";
        public const string Shaders = "Shaders";
        public const string Materials = "Materials";
        public const string Configs = "Configs";
        public const string Sounds = "Sounds";
        /// <summary>
        /// Contains spaces, unlike the other group names, and has to keep them to be found.
        /// </summary>
        public const string DuplicateAssetIsolation = "Duplicate Asset Isolation";
        public const string VehicleImpartialModels = "VehicleImpartialModels";
        public const string VehicleVisualModels = "VehicleVisualModels";
        public const string VehicleModelConfigs = "VehicleModelConfigs";
        public const string VehicleCreation = "VehicleCreation";
        public const string VehicleIcons = "VehicleIcons";
        public const string VehicleRefs = "VehicleRefs";
        public const string Outfits = "Outfits";
        public const string Animations = "Animations";
    }

    /// <summary>
    /// Keys of values kept between sessions. Under a changed key the old value is no longer found,
    /// and the player looks like somebody who has never chosen.
    /// </summary>
    public static class PlayerPrefsNames
    {
        public const string Settings = "Settings";
        public const string Language = "Language";
        public const string IntroductionAccepted = "IntroductionAccepted";
        public const string DeviceGraphicsDetected = "DeviceGraphicsDetected";
        public const string QuestsExpanded = "QuestsExpanded";
        public const string CaseFastSpin = "CaseFastSpin";
    }

    /// <summary>Result words of login, registration and lobby.</summary>
    public static class ResponseMessage
    {
        public const string Success = "Success";
        public const string ResponseIsNull = "ResponseIsNull";
        public const string Error = "Error";
        /// <summary>
        /// This value and the next are phrases, not the members' names, so compare with the
        /// constant and not with a word typed from its name.
        /// </summary>
        public const string FailFieldIsEmpty = "Field is empty";
        public const string FailPasswordNotConfirm = "Passwords Not Confirm";
    }

    public static class FMODBuses
    {
        /// <summary>
        /// The bare root is the master bus; the paths below add a name to it.
        /// </summary>
        public const string MasterBusPath = "bus:/";
        public const string SFXBusPath = "bus:/SFX";
        public const string LobbyMusicBusPath = "bus:/LobbyMusic";
        public const string RadioBusPath = "bus:/Radio";
        public const string CarBusPath = "bus:/Car";
        public const string UIBusPath = "bus:/UI";
        public const string WeaponBusPath = "bus:/Weapon";
        public const string VoiceBusPath = "bus:/Voice";
        public const string EnvironmentSoundsBusPath = "bus:/EnvironmentSounds";
    }

    public static class FMODSnapshot
    {
        /// <summary>
        /// Only the beginning of a path; the snapshot's own name has to be added.
        /// </summary>
        public const string MasterPath = "snapshot:/";
    }

    /// <summary>
    /// Must match the shader's own property names to the letter, with the underscore in front.
    /// </summary>
    public static class ShaderProperties
    {
        public const string BaseMap = "_BaseMap";
        public const string BaseColor = "_BaseColor";
        public const string Color = "_Color";
        public const string EmissionColor = "_EmissionColor";
    }

    /// <summary>
    /// Taken from the engine's constants at compile time, so the two can't drift apart, and a tag
    /// removed there breaks the build here.
    /// </summary>
    public static class Tags
    {
        public const string Tree = Quillon.Tags.Tree;
        public const string Untagged = Quillon.Tags.Untagged;
        public const string Player = Quillon.Tags.Player;
        public const string Water = Quillon.Tags.Water;
    }

    public static class PhysicLayers
    {
        /// <summary>
        /// Gives the member's name as text, whatever its value is. Renaming the layer without this
        /// line fails to compile, instead of failing to find the layer at run time.
        /// </summary>
        public const string PlayerNoCollide = nameof(Quillon.Layers.PlayerNoCollide);
    }

    public static class RenderingLayers
    {
        public const string BakedLight = "BakedLight";
        public const string Default = "Default";
    }

    /// <summary>
    /// A device in angle brackets, then one of its controls: these are places on a device, not
    /// actions of the game.
    /// </summary>
    public static class InputPath
    {
        public const string LeftStick = "<Gamepad>/leftStick";
        public const string W = "<Keyboard>/w";
        public const string S = "<Keyboard>/s";
        public const string E = "<Keyboard>/E";
        public const string Space = "<Keyboard>/space";
    }

    public static class Shaders
    {
        /// <summary>
        /// A path with folder and extension, not a bare name as in the groups above.
        /// </summary>
        public const string ShaderVariantCollectionName = "SVC/AndroidShaderVariantCollection.shadervariants";
    }

    /// <summary>
    /// Has to equal the event names set in the animation clips. Each hand has its own word for the
    /// start of an attack, but there is one for the end, which thus doesn't tell which hand it was.
    /// </summary>
    public static class AnimationEvents
    {
        public const string MotionWarping = "MotionWarping";
        public const string RightHandAttackStart = "RightHandAttackStart";
        public const string LeftHandAttackStart = "LeftHandAttackStart";
        public const string AttackEnd = "AttackEnd";
        public const string TargetMatchingStart = "TargetMatchingStart";
        public const string TargetMatchingEnd = "TargetMatchingEnd";
    }

    public static class AnimationCurves
    {
        public const string LeftHandIK = "LeftHandIK";
        public const string RightHandIK = "RightHandIK";
    }

    public static class AnimationPlaying
    {
        public const string FavoritesCategoryId = "Favorites";
        public const string HistoryCategoryId = "History";
    }

    public static class FavoriteType
    {
        /// <summary>
        /// In lower case, unlike the category ids above; an ordinal comparison tells the two
        /// spellings apart.
        /// </summary>
        public const string Animation = "animation";
    }

    public static class SortDirection
    {
        public const string Asc = "asc";
        public const string Desc = "desc";
    }

    /// <summary>
    /// Text to put beside an amount. A negative number formatted invariantly already has its minus:
    /// with Minus in front, -5 would read --5. HardCurrency is two characters long, so don't count
    /// on a single one when cutting or measuring.
    /// </summary>
    public static class Symbols
    {
        public const string Dollar = "$";
        public const string Plus = "+";
        public const string Minus = "-";
        public const string Ruble = "₽";
        public const string HardCurrency = "KV";
    }
}
