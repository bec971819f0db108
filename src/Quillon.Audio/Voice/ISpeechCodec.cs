namespace Quillon.Audio.Voice;

/// <summary>Opus, mono at 48 kHz. All kinds understand each other's packets.</summary>
public interface ISpeechCodec
{
    const int Bitrate = 24_000, Complexity = 5;

    ISpeechEncoder CreateEncoder();
    ISpeechDecoder CreateDecoder();
}

public interface ISpeechEncoder
{
    /// <returns>How many bytes of the packet are used.</returns>
    int Encode(ReadOnlySpan<float> samples, Span<byte> packet);
}

public interface ISpeechDecoder
{
    /// <summary>Without a packet it goes on with what it heard last, ever more quietly.</summary>
    /// <returns>How many samples it has written: none for a broken packet.</returns>
    int Decode(ReadOnlySpan<byte> packet, Span<float> samples);
}
