/*
 * Compares the events of the sound bank with the texts that occur in the compiled game, without
 * running it. TextsOf reads those texts from an assembly's metadata, and a sound that none of them
 * names has to be on the Waiting list. A second test looks at the recipes alone.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Korvane.Content.Audio;
using Korvane.Content.Audio.Effects;

namespace Korvane.Content.Tests.Audio;

public sealed class PlayedEventsTests
{
    private const string Prefix = "event:/";

    /// <summary>How finished sounds begin whose features are still to come. Whoever plays the last of a kind takes it off the list.</summary>
    private static readonly string[] Waiting =
    [
        "Case/", "Door/Locked", "Door/Metal", "Fishing/", "Item/", "Jingle/", "Melee/", "Money/Coins", "Phone/", "UI/Equip",
        "Water/Drop", "Work/",
    ];

    [Fact]
    public void Every_sound_is_played_by_somebody_or_waits_for_its_feature()
    {
        // A path that is put together at run time leaves only its fixed beginning here. The bare
        // prefix is dropped, as it ends with a slash and would count as asking for every event.
        var asked = new[] { typeof(Korvane.Game.Constants), typeof(SoundBank) }.SelectMany(static type => TextsOf(type.Assembly.Location))
            .Where(static text => text.StartsWith(Prefix, StringComparison.Ordinal) && text.Length > Prefix.Length).ToHashSet();
        using var bank = SoundBank.Load([.. SoundBank.Everything.Where(static family => family is not Ambience)]);
        // A text that ends with a slash stands for all below it: "event:/Car/Engine/" covers
        // "event:/Car/Engine/Middle". Without the slash only the very same path counts. Snapshots
        // are no sounds and are left out.
        var silent = bank.Events.Where(static sound => sound.Snapshot is null).Select(static sound => sound.Path)
            .Where(path => !asked.Any(text => path == text || text.EndsWith('/') && path.StartsWith(text, StringComparison.Ordinal)))
            .Select(static path => path[Prefix.Length..]);

        Assert.DoesNotContain(silent, static name => !Waiting.Any(start => name.StartsWith(start, StringComparison.Ordinal)));
    }

    /// <summary>They are played without a place, and as sounds of one they would be silent almost everywhere.</summary>
    [Fact]
    public void What_only_its_player_hears_is_heard_all_over_the_city()
    {
        string[] own = ["Item/", "Money/", "Phone/", "UI/"];
        var sounds = SoundBank.Everything.SelectMany(static family => family.Recipes).Where(sound => own.Any(kind => sound.Name.StartsWith(kind, StringComparison.Ordinal))).ToArray();

        // Assert.All passes on an empty list, so renamed kinds would otherwise go unnoticed.
        Assert.NotEmpty(sounds);
        Assert.All(sounds, static sound => Assert.Null(sound.Space));
    }

    /// <summary>
    /// Walks the heap of string literals from its first entry at offset 1 until the next handle is
    /// nil. The assembly stays open while the caller enumerates.
    /// </summary>
    private static IEnumerable<string> TextsOf(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var data = file.GetMetadataReader();
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = data.GetNextHandle(text))
            yield return data.GetUserString(text);
    }
}
