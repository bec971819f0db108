/*
 * Wraps a response body and passes writes on in pieces, with a pause after each when a speed is
 * set, and aborts the request once a fixed number of bytes has passed if a break is due. Both
 * faults are read once, at construction, so later changes do not touch a download under way. Only
 * asynchronous writing works.
 */
using Microsoft.AspNetCore.Http;

#pragma warning disable RS0030 // A slow line is slow by the clock on the wall.

namespace Korvane.LocalWorld.API.Content;

/// <summary>A bad line: it lets bytes through slowly, or breaks off when some have passed.</summary>
internal sealed class FaultyStream : Stream
{
    private const int BytesUntilBreak = 20_000;
    private const int PiecesPerSecond = 10;

    private readonly HttpContext _context;
    private readonly Stream _body;
    private readonly int _bytesPerSecond;
    private long _left = long.MaxValue; // until it breaks off

    public FaultyStream(HttpContext context, WorldFaults faults)
    {
        (_context, _body, _bytesPerSecond) = (context, context.Response.Body, faults.BytesPerSecond);
        if (faults.BrokenDownloads <= 0)
            return;

        // Each stream uses up one of the broken downloads that were asked for, so the count falls
        // per response and not per write.
        faults.BrokenDownloads--;
        _left = BytesUntilBreak;
    }

    public override bool CanRead => false;
    public override bool CanSeek => false;
    public override bool CanWrite => true;
    public override long Length => throw new NotSupportedException();
    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> bytes, CancellationToken token = default)
    {
        // At 50,000 bytes per second a piece is 5,000 bytes, followed by 100 ms of waiting. Below
        // 10 per second the division gives 0, and the minimum of 1 keeps the loop moving.
        var piece = _bytesPerSecond > 0 ? Math.Max(_bytesPerSecond / PiecesPerSecond, 1) : bytes.Length;
        while (bytes.Length > 0)
        {
            // The cap by what is left makes the counter land exactly on 0: of a first write of
            // 30,000 bytes at full speed, 20,000 pass and then the line breaks.
            var count = (int)Math.Min(Math.Min(piece, bytes.Length), _left);
            await _body.WriteAsync(bytes[..count], token);
            bytes = bytes[count..];
            if ((_left -= count) == 0)
            {
                // Flushed before the abort, so that the bytes let through are not lost in a
                // buffer.
                await _body.FlushAsync(token);
                _context.Abort();
                return;
            }

            if (_bytesPerSecond > 0)
                await Task.Delay(1000 / PiecesPerSecond, token);
        }
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken token) =>
        WriteAsync(buffer.AsMemory(offset, count), token).AsTask();

    public override Task FlushAsync(CancellationToken token) => _body.FlushAsync(token);
    public override void Flush() => _body.Flush();
    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
