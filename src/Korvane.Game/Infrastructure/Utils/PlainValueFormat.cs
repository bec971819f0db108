/*
 * Turns one plain value into bytes and back. Write puts out Header, one record for the value and
 * an End byte; Read expects the same order and refuses what differs. The Primitives table ties
 * each number type to its code, reader and writer, and both directions look it up through Find. An
 * unlisted type makes Write throw NotSupportedException, while bytes that don't fit make Read
 * throw InvalidDataException.
 */
namespace Korvane.Game.Infrastructure.Utils;

/// <summary>
/// A number, a text, or an array of either, in the form of [MS-NRBF]. That form could also name classes to build, which
/// would let bytes run code: all else is refused.
/// </summary>
internal static class PlainValueFormat
{
    private const int RootId = 1;
    private const string ValueMember = "m_value";

    /// <summary>
    /// Read compares these bytes one for one, so a change here makes data that was saved before
    /// unreadable.
    /// </summary>
    private static readonly byte[] Header = [0, RootId, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0];

    /// <summary>
    /// The codes are part of the saved bytes: a type may be added, but a code in use has to keep
    /// its type. Reader and writer of an entry must agree on the number of bytes.
    /// </summary>
    private static readonly Primitive[] Primitives =
    [
        Of(1, static r => r.ReadBoolean(), static (w, v) => w.Write(v)), Of(2, static r => r.ReadByte(), static (w, v) => w.Write(v)),
        Of(3, static r => r.ReadChar(), static (w, v) => w.Write(v)), Of(6, static r => r.ReadDouble(), static (w, v) => w.Write(v)),
        Of(7, static r => r.ReadInt16(), static (w, v) => w.Write(v)), Of(8, static r => r.ReadInt32(), static (w, v) => w.Write(v)),
        Of(9, static r => r.ReadInt64(), static (w, v) => w.Write(v)), Of(10, static r => r.ReadSByte(), static (w, v) => w.Write(v)),
        Of(11, static r => r.ReadSingle(), static (w, v) => w.Write(v)), Of(14, static r => r.ReadUInt16(), static (w, v) => w.Write(v)),
        Of(15, static r => r.ReadUInt32(), static (w, v) => w.Write(v)), Of(16, static r => r.ReadUInt64(), static (w, v) => w.Write(v)),
    ];

    private enum Record : byte { SystemClass = 4, Text = 6, Null = 10, End = 11, Numbers = 15, Texts = 17 }

    public static byte[] Write(object value)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Header);
        if (value is Array array)
            WriteArray(writer, array);
        else if (value is string text)
            WriteText(writer, text, RootId);
        else
            WriteNumber(writer, value);
        writer.Write((byte)Record.End);
        return bytes.ToArray();
    }

    public static object Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        try
        {
            // ReadBytes gives fewer bytes when the input ends early, so input that is too short
            // fails this comparison as well.
            if (!reader.ReadBytes(Header.Length).AsSpan().SequenceEqual(Header))
                throw Refusal();

            // The id is read only to move past it.
            var (record, _) = ((Record)reader.ReadByte(), reader.ReadInt32());
            var value = record switch
            {
                Record.Text => reader.ReadString(),
                Record.SystemClass => ReadNumber(reader),
                Record.Numbers or Record.Texts => ReadArray(reader, record),
                _ => throw Refusal(),
            };
            return (Record)reader.ReadByte() == Record.End ? value : throw Refusal();
        }
        catch (Exception e) when (e is IOException or FormatException or ArgumentException)
        {
            // Input that ends early or holds a malformed text gets the same exception as a wrong
            // record. InvalidDataException is no IOException, so a refusal thrown inside the try
            // passes this catch by.
            throw Refusal();
        }
    }

    private static void WriteArray(BinaryWriter writer, Array array)
    {
        // Null stands for an array of texts. An array of several dimensions is looked up by its
        // own type, which the table doesn't have, so Find throws.
        var kind = array is string?[] ? null : Find(array.Rank == 1 ? array.GetType().GetElementType()! : array.GetType());
        Begin(writer, kind is null ? Record.Texts : Record.Numbers, RootId);
        writer.Write(array.Length);
        if (kind is not null)
            writer.Write(kind.Code);
        // For ["a", null] this writes a Text record with id 2 and "a", then a single Null byte.
        // Ids count on from RootId, so that none is used twice.
        for (var i = 0; i < array.Length; i++)
        {
            if (kind is not null)
                kind.Write(writer, array.GetValue(i)!);
            else if (array.GetValue(i) is string text)
                WriteText(writer, text, RootId + 1 + i);
            else
                writer.Write((byte)Record.Null);
        }
    }

    private static Array ReadArray(BinaryReader reader, Record record)
    {
        // Read as unsigned, a negative length turns huge and fails the check below. An element
        // takes at least one byte, so a length above the bytes that are left can't be true; it is
        // refused before an array of that size is made.
        var length = reader.ReadUInt32();
        if (length > reader.BaseStream.Length - reader.BaseStream.Position)
            throw Refusal();

        var kind = record == Record.Numbers ? Find(reader.ReadByte()) : null;
        var array = Array.CreateInstance(kind?.Type ?? typeof(string), length);
        for (var i = 0; i < length; i++)
            array.SetValue(kind is null ? ReadElement(reader) : kind.Read(reader), i);
        return array;
    }

    private static string? ReadElement(BinaryReader reader)
    {
        var record = (Record)reader.ReadByte();
        if (record != Record.Text)
            return record == Record.Null ? null : throw Refusal();

        // A text element has an id before its characters, a null element has neither.
        reader.ReadInt32();
        return reader.ReadString();
    }

    /// <summary>A lone number travels as an object of its class with one member.</summary>
    private static void WriteNumber(BinaryWriter writer, object value)
    {
        // For the int 5 the record is SystemClass, id 1, "System.Int32", the count 1, "m_value", a
        // 0, the code 8 and the four bytes of 5.
        var kind = Find(value.GetType());
        Begin(writer, Record.SystemClass, RootId);
        writer.Write(kind.Type.FullName!);
        writer.Write(1);
        writer.Write(ValueMember);
        writer.Write([(byte)0, kind.Code]);
        kind.Write(writer, value);
    }

    private static object ReadNumber(BinaryReader reader)
    {
        var name = reader.ReadString();
        if (reader.ReadInt32() != 1 || reader.ReadString() != ValueMember || reader.ReadByte() != 0)
            throw Refusal();

        var kind = Find(reader.ReadByte());
        // Name and code both state the type and have to agree: "System.Int32" with code 9 is
        // refused. The name is only compared, so it can't bring in a class.
        return kind.Type.FullName == name ? kind.Read(reader) : throw Refusal();
    }

    private static void WriteText(BinaryWriter writer, string text, int id)
    {
        Begin(writer, Record.Text, id);
        writer.Write(text);
    }

    private static void Begin(BinaryWriter writer, Record record, int id)
    {
        writer.Write((byte)record);
        writer.Write(id);
    }

    private static Primitive Find(Type type) =>
        Array.Find(Primitives, kind => kind.Type == type) ?? throw new NotSupportedException($"{type.Name} is no plain value");

    private static Primitive Find(byte code) => Array.Find(Primitives, kind => kind.Code == code) ?? throw Refusal();

    /// <summary>
    /// Returned and not thrown, so that callers can use it in a throw expression.
    /// </summary>
    private static InvalidDataException Refusal() => new("The bytes hold no plain value");

    /// <summary>
    /// Wraps the typed calls so that one table can hold them as object. The cast unboxes and needs
    /// exactly T, which holds because Find has matched the type of the value or of the array's
    /// elements.
    /// </summary>
    private static Primitive Of<T>(byte code, Func<BinaryReader, T> read, Action<BinaryWriter, T> write) where T : struct =>
        new(code, typeof(T), reader => read(reader), (writer, value) => write(writer, (T)value));

    private sealed record Primitive(byte Code, Type Type, Func<BinaryReader, object> Read, Action<BinaryWriter, object> Write);
}
