namespace Quillon.Audio;

/// <summary>A short sound that stays on the disk until somebody plays it, since many are never heard in an evening.</summary>
public sealed class ShelvedClip : AudioClip
{
    private readonly Func<Stream> _open;
    private volatile PackedClip? _content;
    private Task? _reading;

    private ShelvedClip(Func<Stream> open, (int Channels, int Frames) header) : base(header.Channels, header.Frames) => _open = open;

    /// <param name="file">A <see cref="PackedSound"/>, of which only the beginning is read now.</param>
    /// <param name="open">Opens it again, on any thread.</param>
    public static ShelvedClip Of(Stream file, Func<Stream> open) => new(open, PackedSound.ReadHeader(file));

    /// <summary>Not on a worker, since they may all be busy. One that can't be read is silent.</summary>
    public override bool Prepare() => (_reading ??= Task.Factory.StartNew(Fetch, TaskCreationOptions.LongRunning)).IsCompleted;

    public override void Read(int start, Span<float> samples)
    {
        if (_content is { } content)
            content.Read(start, samples);
        else
            samples.Clear();
    }

    private void Fetch()
    {
        using var file = _open();
        var packed = new byte[file.Length];
        file.ReadExactly(packed);
        _content = new(packed);
    }
}
