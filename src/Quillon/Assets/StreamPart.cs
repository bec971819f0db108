/*
 * Shows a section of a seekable stream as a read-only stream that starts at 0. It has no position
 * of its own but moves the inner stream's, so nothing else may move that one meanwhile.
 */
namespace Quillon.Assets;

/// <summary>So many bytes of a stream, from where it stands. The stream is closed with it.</summary>
internal sealed class StreamPart(Stream whole, long length) : Stream
{
    private readonly long _start = whole.Position;

    public override bool CanRead => true;
    public override bool CanSeek => true;
    public override bool CanWrite => false;
    public override long Length => length;
    public override long Position { get => whole.Position - _start; set => whole.Position = _start + value; }

    /// <summary>
    /// Cuts the buffer to what is left: at 90 of 100, a buffer of 4096 gets at most 10 bytes. At or
    /// past the end it is empty, which reads as 0.
    /// </summary>
    public override int Read(Span<byte> buffer) => whole.Read(buffer[..(int)Math.Clamp(length - Position, 0, buffer.Length)]);
    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    /// <summary>
    /// From the end, offsets are negative: -10 of 100 leads to 90.
    /// </summary>
    public override long Seek(long offset, SeekOrigin origin) =>
        Position = offset + origin switch { SeekOrigin.Begin => 0, SeekOrigin.Current => Position, _ => length };

    public override void Flush() { }
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        whole.Dispose();
        base.Dispose(disposing);
    }
}
