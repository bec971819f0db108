using Quillon.Maths;

namespace Korvane.Game.Core.Radio;

/// <summary>A place in the lists of tracks or of jingles.</summary>
public readonly record struct RadioQueueEntry(int Index, bool IsJingle);

/// <summary>In which order a station plays, and what is on the air at a moment.</summary>
public static class RadioProgramme
{
    /// <summary>
    /// One entry for each track and jingle. They take turns, beginning with a track; whichever there is less of comes round again.
    /// </summary>
    public static RadioQueueEntry[] ShuffleQueueEntries(int amountTracks, int amountJingles, RandomSource random)
    {
        var (tracks, jingles) = (new List<int>(), new List<int>());
        var entries = new RadioQueueEntry[amountTracks + amountJingles];
        for (var i = 0; i < entries.Length; i++)
        {
            var isJingle = amountTracks == 0 || (amountJingles > 0 && i % 2 == 1);
            var pool = isJingle ? jingles : tracks;
            if (pool.Count == 0)
                pool.AddRange(Enumerable.Range(0, isJingle ? amountJingles : amountTracks));
            var drawn = random.Range(0, pool.Count);
            entries[i] = new(pool[drawn], isJingle);
            pool.RemoveAt(drawn);
        }

        return entries;
    }

    /// <param name="seconds">Since the programme began. Behind its end it starts over.</param>
    /// <returns>-1 when nothing has a length.</returns>
    public static (int Index, double Offset) Find(ReadOnlySpan<double> lengths, double seconds)
    {
        var total = 0d;
        foreach (var length in lengths)
            total += length;
        if (total <= 0)
            return (-1, 0);

        var offset = seconds % total;
        for (var i = 0; i < lengths.Length; i++)
        {
            if (offset < lengths[i])
                return (i, offset);
            offset -= lengths[i];
        }

        return (0, 0); // rounding has passed the very end
    }
}
