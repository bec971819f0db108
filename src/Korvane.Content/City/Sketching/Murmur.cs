/*
 * Turns a kind and a place into an object with an ambient zone there.
 */
using System.Numerics;
using Korvane.Game.Core.SoundServices;
using Quillon;

namespace Korvane.Content.City;

internal enum MurmurKind : byte { Fountain, Fire, Mill, Weir }

/// <summary>What a thing of the scenery sounds like, all the time.</summary>
internal readonly record struct Murmur(MurmurKind Kind, Vector3 Place)
{
    public GameObject Show()
    {
        // Weir takes the last arm, and so would a new kind.
        var (near, far) = Kind switch
        {
            MurmurKind.Fountain => (4f, 48f),
            MurmurKind.Fire => (2.5f, 24f),
            MurmurKind.Mill => (7f, 70f),
            _ => (24f, 220f),
        };
        // The kind's name also ends the event path, so renaming it asks for another sound.
        var source = new GameObject($"{Kind}");
        source.Transform.Position = Place;
        source.Add(new AmbientZone($"event:/Place/{Kind}") { MinDistance = near, MaxDistance = far });
        return source;
    }
}
