using System.Text;

namespace Quillon.Network;

/// <summary>The short texts that have arrived lately, such as the names of animations. A sender can't make it grow without end.</summary>
internal sealed class KnownWords
{
    public const int LongestWord = 48; // bytes
    private const int MostWords = 500;

    private readonly HashSet<string> _words = new(MostWords);

    public string Find(ReadOnlySpan<byte> bytes, Encoding encoding)
    {
        Span<char> room = stackalloc char[LongestWord];
        var letters = room[..encoding.GetChars(bytes, room)];
        if (_words.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(letters, out var word))
            return word;

        if (_words.Count == MostWords)
            _words.Clear();
        _words.Add(word = new string(letters));
        return word;
    }
}
