/*
 * Sorts lamps by kind and makes one LampGroup of each kind, with the places of all its lamps and
 * one look for them together. Lamps of the same kind therefore can't differ in color, range or
 * glow; another look needs another kind.
 */
using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

internal enum LampKind : byte { Street, Lantern, Window, Shop, Wash, Flood, PinkNeon, GreenNeon, Tunnel, Pole }

/// <summary>A light that burns at night; in a tunnel by day too.</summary>
internal readonly record struct Lamp(LampKind Kind, Vector3 Place)
{
    /// <summary>One group for each kind.</summary>
    public static IEnumerable<LampGroup> Group(IEnumerable<Lamp> lamps) => lamps.GroupBy(lamp => lamp.Kind, lamp => lamp.Place).Select(places =>
    {
        // Only GreenNeon reaches the last arm; a kind added without its own arm would shine like
        // it.
        var (color, intensity, range, height, glow) = places.Key switch
        {
            LampKind.Street => ("FFC27A", 6.5f, 20, 6.3f, 2),
            LampKind.Lantern => ("FFD096", 3.2f, 15, 4, 0.9f),
            LampKind.Window => ("FFD9A0", 1, 7, 2.6f, 0),
            LampKind.Shop => ("FFD8A4", 1.5f, 9, 3.2f, 0),
            LampKind.Wash => ("FFE0B4", 1.7f, 12, 5, 0),
            LampKind.Flood => ("FFE9C4", 22, 42, 14, 3),
            LampKind.Pole => ("FFC27A", 10, 34, 5.1f, 2),
            LampKind.Tunnel => ("FFB866", 9, 24, 8.8f, 2.6f),
            LampKind.PinkNeon => ("FF5FA2", 2.3f, 10, 3.8f, 0),
            _ => ("4FE0D0", 1.7f, 10, 3.8f, 0f),
        };
        // GroupBy and Select are lazy, so the groups are built anew whenever the result is
        // enumerated.
        return new LampGroup
        {
            Positions = [.. places], Color = Color.FromHex(color), Intensity = intensity, Range = range, Height = height, Glow = glow,
            OnlyAtNight = places.Key != LampKind.Tunnel, HangsOverStreets = places.Key is not (LampKind.Lantern or LampKind.Tunnel),
        };
    });
}
