/*
 * Opens an assembly as data, without loading it, and turns tokens, which hold just for one build,
 * into names that can be compared between files. The constructor indexes the type definitions by
 * name. ReadCode then cuts a method body into instructions and resolves their tokens through
 * MentionOf, which caches what Describe finds. Names come from one shared TypeNames, whose list of
 * types Decode clears and copies, so decodings must run one after another and an instance can't
 * serve several threads at once.
 */
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text;
using System.Text.RegularExpressions;

namespace Quillon.Storage.Stamps;

/// <summary>What an instruction names. Names of types begin with that of their assembly.</summary>
/// <param name="Types">A class or structure, and the arguments of generic ones.</param>
/// <param name="Member">A method or field of <paramref name="Owner"/>, both null for a type or a text.</param>
internal sealed record Mention(string Text, IReadOnlyList<string> Types, string? Owner = null, string? Member = null)
{
    /// <summary>The same in every build of the same source, unlike the number by which the code names it.</summary>
    public byte[] Print { get; } = Encoding.UTF8.GetBytes(CodeFile.WithoutNumbers(Text));
}

/// <summary>The types of an assembly, and what the instructions in it mean.</summary>
internal sealed partial class CodeFile : IDisposable
{
    /// <summary>
    /// Indexed by the last byte of an opcode: ceq is FE 01, so it stands at Long[1].
    /// </summary>
    private static readonly OperandType[] Short = Operands(1), Long = Operands(2);

    private readonly PEReader _file;
    private readonly MetadataReader _reader;
    private readonly TypeNames _names;
    /// <summary>
    /// By token. A token means something else in another file, so this can't be shared between
    /// instances.
    /// </summary>
    private readonly Dictionary<int, Mention> _mentions = [];

    public CodeFile(string path)
    {
        _file = new(File.OpenRead(path));
        _reader = _file.GetMetadataReader();
        _names = new(_reader, TextOf(_reader.GetAssemblyDefinition().Name));
        foreach (var handle in _reader.TypeDefinitions)
            Types.Add(_names.Of(handle), _reader.GetTypeDefinition(handle));
    }

    /// <summary>
    /// The keys are written like the names in Mention.Types and Mention.Owner, so CodeStamp can
    /// look up what an instruction mentions.
    /// </summary>
    public Dictionary<string, TypeDefinition> Types { get; } = [];

    /// <summary>The compiler numbers what it makes out of lambdas, so a new method would rename those of its neighbours.</summary>
    public static string WithoutNumbers(string name) => name.Contains("__", StringComparison.Ordinal) ? Numbers().Replace(name, "") : name;

    /// <summary>
    /// The metadata reader and the definitions look into memory that the PEReader owns, so nothing
    /// may be decoded after this. Finished mentions hold texts and stay usable.
    /// </summary>
    public void Dispose() => _file.Dispose();

    public string TextOf(StringHandle name) => _reader.GetString(name);
    public MethodDefinition Read(MethodDefinitionHandle handle) => _reader.GetMethodDefinition(handle);
    public FieldDefinition Read(FieldDefinitionHandle handle) => _reader.GetFieldDefinition(handle);

    /// <summary>
    /// For a field of type List&lt;Curve&gt;, the text holds the whole generic type, while Types
    /// lists List`1 and then Curve.
    /// </summary>
    public Mention TypeOf(FieldDefinition field) => Decode(() => field.DecodeSignature(_names, null));
    /// <summary>
    /// The first type is the interface itself, since a generic one is remembered before its
    /// arguments. This is evaluated lazily, so it has to be used up before Dispose.
    /// </summary>
    public IEnumerable<string> InterfacesOf(TypeDefinition type) =>
        type.GetInterfaceImplementations().Select(handle => Decode(() => _names.Of(_reader.GetInterfaceImplementation(handle).Interface)).Types[0]);

    /// <summary>
    /// Interfaces and Object have no base. Their handle is nil, so the text and Types stay empty,
    /// which ends the walk up the classes in CodeStamp.
    /// </summary>
    public Mention BaseOf(TypeDefinition type) => Decode(() => _names.Of(type.BaseType));

    /// <summary>Passes the bytes of each instruction, and what it names.</summary>
    public void ReadCode(MethodDefinition method, Action<ReadOnlySpan<byte>, Mention?> pass)
    {
        // Abstract methods, for example, have no body.
        if (method.RelativeVirtualAddress == 0)
            return;

        var code = _file.GetMethodBody(method.RelativeVirtualAddress).GetILBytes().AsSpan();
        while (code.Length > 0)
        {
            var (size, operand) = code[0] == 0xFE ? (2, Long[code[1]]) : (1, Short[code[0]]);
            // The length of the operand has to be exact, or what follows would be read out of
            // step. A switch holds a count and that many targets of four bytes: with three targets
            // it is 4 + 4 * 3 = 16, or 17 with its opcode.
            var length = operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code[size..]),
                _ => 4,
            };
            // The token itself is held back, because it can change when unrelated code is added.
            // The mention stands in for it.
            if (operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType or OperandType.InlineString)
                pass(code[..size], MentionOf(BitConverter.ToInt32(code[size..])));
            else
                pass(code[..(size + length)], null);
            code = code[(size + length)..];
        }
    }

    private static OperandType[] Operands(int size)
    {
        var table = new OperandType[256];
        // Two-byte opcodes have FE in the upper byte of their value, which the mask removes.
        foreach (var code in typeof(OpCodes).GetFields().Select(static field => field.GetValue(null)).OfType<OpCode>().Where(code => code.Size == size))
            table[code.Value & 0xFF] = code.OperandType;
        return table;
    }

    private Mention MentionOf(int token)
    {
        const int Text = 0x70 << 24, Table = 0xFF << 24;
        // The top byte of a token tells its table, the other three the place in it: 0x70000001 is
        // the text at offset 1. Texts mention no types and have no owner, so CodeStamp follows
        // nothing from them.
        if (!_mentions.TryGetValue(token, out var known))
            _mentions[token] = known = (token & Table) == Text ? new(_reader.GetUserString(MetadataTokens.UserStringHandle(token & ~Table)), []) : Describe(MetadataTokens.EntityHandle(token));
        return known;
    }

    private Mention Describe(EntityHandle handle)
    {
        switch (handle.Kind)
        {
            case HandleKind.MethodDefinition:
                var method = Read((MethodDefinitionHandle)handle);
                return Member(method.GetDeclaringType(), method.Name, () => TypeNames.Join(method.DecodeSignature(_names, null)));
            case HandleKind.FieldDefinition:
                var field = Read((FieldDefinitionHandle)handle);
                return Member(field.GetDeclaringType(), field.Name, () => field.DecodeSignature(_names, null));
            case HandleKind.MemberReference:
                var member = _reader.GetMemberReference((MemberReferenceHandle)handle);
                return Member(member.Parent, member.Name, () => member.GetKind() == MemberReferenceKind.Field
                    ? member.DecodeFieldSignature(_names, null) : TypeNames.Join(member.DecodeMethodSignature(_names, null)));
            case HandleKind.MethodSpecification:
                var generic = _reader.GetMethodSpecification((MethodSpecificationHandle)handle);
                // The plain method is resolved first and has its own copy of the types, so
                // decoding the arguments can clear the shared list.
                var (plain, arguments) = (MentionOf(MetadataTokens.GetToken(generic.Method)), Decode(() => string.Join(',', generic.DecodeSignature(_names, null))));
                return new($"{plain.Text}<{arguments.Text}>", [.. plain.Types, .. arguments.Types], plain.Owner, plain.Member);
            default:
                return Decode(() => _names.Of(handle));
        }
    }

    private Mention Member(EntityHandle owner, StringHandle name, Func<string> signature)
    {
        // The signature is decoded after the types were copied, so its types enter the text but
        // not Types. For a generic owner the first type is its plain name, which matches a key of
        // Types. The methods of an array such as int[,] have an owner without remembered types, so
        // the text Int32[2] serves instead.
        var found = Decode(() => _names.Of(owner));
        return new($"{found.Text}.{TextOf(name)} {signature()}", found.Types, found.Types.FirstOrDefault() ?? found.Text, TextOf(name));
    }

    /// <summary>
    /// The reading must not call Decode itself, since that would clear the names gathered so far.
    /// They are copied because the next call empties the list.
    /// </summary>
    private Mention Decode(Func<string> read)
    {
        _names.Read.Clear();
        var text = read();
        return new(text, [.. _names.Read]);
    }

    [GeneratedRegex("(?<=__(DisplayClass)?)[0-9]+")]
    private static partial Regex Numbers();
}
