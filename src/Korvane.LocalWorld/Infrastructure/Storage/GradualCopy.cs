using System.Buffers;
using System.Text.Json;
using Quillon.Storage;

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>
/// All that the world remembers as text. It is written a little in each frame, and yet holds everybody as they are at its
/// end: whoever is told to change meanwhile is written once more.
/// </summary>
internal sealed class GradualCopy
{
    private const int BytesInFrame = 12 << 10;

    private readonly Dictionary<Holder, Records> _holders;
    private readonly ArrayBufferWriter<byte> _text;
    private readonly Utf8JsonWriter _writer;
    private readonly Queue<Holder> _left;
    private readonly HashSet<Holder> _changed = [];

    /// <param name="bytes">About as many as it will have.</param>
    public GradualCopy(Dictionary<Holder, Records> holders, int bytes)
    {
        (_holders, _left, _text) = (holders, new(holders.Keys), new(bytes));
        _writer = new Utf8JsonWriter(_text, new() { Encoder = Json.Options.Encoder, SkipValidation = true });
        _writer.WriteStartObject();
        _writer.WriteNumber(SavedForm.Name, WorldState.Form);
        _writer.WriteStartObject("Holders");
    }

    public int Length => (int)_writer.BytesCommitted + _writer.BytesPending;

    /// <summary>Call it also when something is taken back.</summary>
    public void Change(IEnumerable<Holder> changed) => _changed.UnionWith(changed);

    /// <summary>True when nothing is left but <see cref="Finish"/>.</summary>
    public bool GoOn()
    {
        for (var most = Length + BytesInFrame; Length < most && _left.TryDequeue(out var holder);)
        {
            if (!_changed.Contains(holder))
                Write(holder);
        }

        return _left.Count == 0;
    }

    /// <summary>Everybody is in it as they are now.</summary>
    public void Finish()
    {
        while (_left.TryDequeue(out var holder))
        {
            if (!_changed.Contains(holder))
                Write(holder);
        }

        foreach (var holder in _changed)
            Write(holder); // of two with one name the later counts
        _writer.WriteEndObject();
    }

    /// <summary>On any thread, once it is finished.</summary>
    /// <param name="after">See <see cref="ChangeFiles.Last"/>.</param>
    public ReadOnlyMemory<byte> Close(int number, Guid? after)
    {
        _writer.WriteNumber("Number", number);
        if (after is { } last)
            _writer.WriteString("After", last);
        _writer.WriteEndObject();
        _writer.Dispose();
        return _text.WrittenMemory;
    }

    private void Write(Holder holder)
    {
        _writer.WritePropertyName(holder.ToString());
        JsonSerializer.Serialize(_writer, _holders.GetValueOrDefault(holder), Json.Options); // null for whoever is gone
    }
}
