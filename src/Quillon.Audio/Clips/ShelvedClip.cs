using System.Collections.Concurrent;

namespace Quillon.Audio;

/// <summary>A short sound that stays on the disk until somebody plays it, since many are never heard in an evening.</summary>
public sealed class ShelvedClip : AudioClip
{
    private static readonly BlockingCollection<ShelvedClip> Wanted = [];

    private readonly Func<Stream> _open;
    private volatile PackedClip? _content;
    private volatile bool _isRead;
    private bool _isWanted;

    /// <summary>One thread reads for all. No worker does, since they may all be busy.</summary>
    static ShelvedClip() => new Thread(static () =>
    {
        foreach (var clip in Wanted.GetConsumingEnumerable())
            clip.Fetch();
    }) { IsBackground = true, Name = "Sounds" }.Start();

    private ShelvedClip(Func<Stream> open, (int Channels, int Frames) header) : base(header.Channels, header.Frames) => _open = open;

    /// <param name="file">A <see cref="PackedSound"/>, of which only the beginning is read now.</param>
    /// <param name="open">Opens it again, on any thread.</param>
    public static ShelvedClip Of(Stream file, Func<Stream> open) => new(open, PackedSound.ReadHeader(file));

    /// <summary>One that can't be read is silent.</summary>
    public override bool Prepare()
    {
        if (!_isWanted)
            Wanted.Add(this);
        _isWanted = true;
        return _isRead;
    }

    public override void Read(int start, Span<float> samples)
    {
        if (_content is { } content)
            content.Read(start, samples);
        else
            samples.Clear();
    }

    private void Fetch()
    {
        try
        {
            using var file = _open();
            var packed = new byte[file.Length];
            file.ReadExactly(packed);
            _content = new(packed);
        }
        catch (Exception) // whatever is wrong with it, the others want to be heard
        {
        }

        _isRead = true;
    }
}
