/*
 * Groups fixed numbers in nested classes by what they are used for. Plain numbers are compile-time
 * constants, while vectors and colours are readonly fields, created at run time. Several values
 * are derived from others by hand, such as the map offsets and the inverses of cell sizes, so
 * whoever changes one must work out its partners anew.
 */
namespace Korvane.Game;

/// <summary>The game's fixed numbers: metres, seconds, degrees and shares unless said otherwise.</summary>
public static partial class Constants
{
    public static class GameWorld
    {
        public const float Size = 10000;
        /// <summary>
        /// Size as a whole number; the two must stay equal.
        /// </summary>
        public const int IntSize = 10000;
        public const float PositionMargin = 1000;
        public const float MinHeight = -2000;
        public const float MaxHeight = 3000;

        /// <summary>Of marks on the ground, which lie on forecourts and car parks too: those are paved 3 cm high, and nothing but the eye feels it.</summary>
        public const float HeightOfMarks = 0.05f;

        /// <summary>The south-western corner: x and z.</summary>
        public static readonly Vector2 WorldOrigin = new(-7700, -4150);

        /// <summary>
        /// WorldOrigin in space: its second number moves to z, and the height is 0.
        /// </summary>
        public static readonly Vector3 WorldOrigin3d = new(-7700, 0, -4150);

        /// <summary>From the world's x and z to a place on the map.</summary>
        public static readonly Vector2 InversionOffsetFromCenter = new(2700, -850);

        /// <summary>
        /// Keeps the second number in y, unlike WorldOrigin3d, because it belongs to the flat map.
        /// It is the world's centre negated: -7700 + 5000 = -2700 and -4150 + 5000 = 850.
        /// </summary>
        public static readonly Vector3 InversionOffsetFromCenter3D = new(2700, -850, 0);

        /// <summary>From a place on the map to the world's x and z.</summary>
        public static readonly Vector2 OffsetFromCenter = new(-2700, 850);

        /// <summary>
        /// In line with the world's centre, and beyond the northern edge, which is at z = -4150 +
        /// 10000 = 5850.
        /// </summary>
        public static readonly Vector3 NorthMarkerPosition = new(-2700, 0, 10000);

        /// <summary>
        /// Each inverse is 1 divided by its cell, so that a multiplication replaces a division: 250
        /// m * 0.01 = 2.5, which is in the third cell.
        /// </summary>
        public static class GridSize
        {
            public const float DefaultCell = 100;
            public const float DefaultCellInversed = 0.01f;
            public const float GroundChunkCell = 200;
            public const float GroundChunkCellInversed = 0.005f;
            public const float GroundCell = 5000;
            public const float GroundCellInversed = 0.0002f;
        }
    }

    /// <summary>Some are rounded; both sides of the network count with them as they stand.</summary>
    public static class Coefficients
    {
        public const float KilometersPerHour = 3.6f;
        public const float MetersToKilometer = 1000;
        /// <summary>
        /// 1 / 3.6 cut off after three digits: 100 km/h become 27.7 m/s, and 99.72 km/h on the way
        /// back.
        /// </summary>
        public const float MetersPerSecond = 0.277f;
        public const float MinutesToSecondsForSpeed = 0.0166f;
        /// <summary>
        /// 1 / 3600, cut off as well; over a full hour it adds up to 0.9972.
        /// </summary>
        public const float HoursToSecondsForSpeed = 0.000277f;
        public const float MinutesToSeconds = 60;
    }

    public static class Validation
    {
        public const float OtherPlayerInteractionDistance = 5;
        public const float TriggerInteractionDistance = 10;
        public const float TriggerRadiusTolerance = 8;
    }

    public static class Vehicles
    {
        public const string VehiclePaintKeyword = "VehiclePaint";
        public const string PlaceKeyWord = "Place";
        public const float ValidationDistance = 10;
        public const float WheelColliderRadiusMultiplier = 0.95f;
        public const float ResetSpeedThreshold = 5;
        public const float ResetCooldown = 3;
        public const float ResetYOffset = 1;
        /// <summary>
        /// Counted in frames, so its length in seconds depends on the frame rate.
        /// </summary>
        public const int SpawnPartDelayFrames = 1;
        public const float LowBeamRange = 10;
        public const int HighBeamRange = 20;
        public const int LowBeamSpotAngle = 90;
        /// <summary>
        /// Half as wide as the low beam, but it reaches twice as far.
        /// </summary>
        public const int HighBeamSpotAngle = 45;
        public const float ConsumptionMultiplier = 10;
        public static readonly Vector3 LowBeamLocalAngle = new(10, 0, 0);
    }

    /// <summary>
    /// Shares of one, not of a hundred. OneAndHalf lies above Max, so it is a factor and no valid
    /// share.
    /// </summary>
    public static class Percentage
    {
        public const float Min = 0;
        public const float Max = 1;
        public const float Half = 0.5f;
        public const float Quarter = 0.25f;
        public const float OneAndHalf = 1.5f;
    }

    /// <summary>
    /// Inside Constants the bare name Math means this class and hides System.Math.
    /// </summary>
    public static class Math
    {
        /// <summary>
        /// To be compared with a squared length, which saves the root: it stands for a length of
        /// 0.01.
        /// </summary>
        public const float EpsilonSqr = 0.0001f;
        public const float ApproximatelyDelta = 0.005f;
    }

    public static class Direction
    {
        public const int Forward = 1;
        public const int Backward = -1;
    }

    public static class UI
    {
        public const float AlphaHitTestMinimumThreshold = 0.5f;
    }

    public static class Rigidbody
    {
        public const float DefaultSleepThreshold = 0.05f;
    }

    public static class Grounding
    {
        public const float GroundAngle = 45;
    }

    public static class HitBox
    {
        public const float MaxDamageMultiplier = 1;
    }

    public static class AnimationLayers
    {
        public const int BaseLayerIndex = 0;
        public const int ActionLayerIndex = 1;
        public const int ReactLayerIndex = 2;
    }

    /// <summary>
    /// Hides the engine's type of the same name, which is why the field below spells out its
    /// namespace.
    /// </summary>
    public static class Color
    {
        public const float ColorPickerDefaultMultiplier = 0.9f;
        public static readonly Quillon.Color ColorPickerDefault = new(
            ColorPickerDefaultMultiplier, ColorPickerDefaultMultiplier, ColorPickerDefaultMultiplier, ColorPickerDefaultMultiplier);
    }
}
