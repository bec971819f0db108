using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Security.Cryptography;
using System.Text;

namespace Quillon.Storage.Stamps;

/// <summary>
/// A stamp of what some classes do. It changes when their code changes or any that they can reach, and with nothing else, so
/// what took long to work out stays valid while people change other parts of the same assemblies.
/// </summary>
/// <remarks>
/// It rather follows too much than too little: a call reaches all overrides of that name in whatever is built, and of a class
/// whose description is taken (<c>typeof</c>) everything counts. It can't see what code reads from elsewhere, such as files.
/// </remarks>
public sealed class CodeStamp : IDisposable
{
    private const string Structure = "System.Runtime:System.ValueType", Enumeration = "System.Runtime:System.Enum";
    private static readonly string Shapeless = $"{typeof(IShapeless).Assembly.GetName().Name}:{typeof(IShapeless).FullName}";

    private readonly CodeFile[] _files;
    private readonly Dictionary<string, (CodeFile File, TypeDefinition Type, ILookup<string, MethodDefinition> Methods)> _types = [];
    private readonly HashSet<(string Type, string Member)> _reached = [];
    private readonly HashSet<string> _touched = [], _built = [], _called = [];
    private readonly HashSet<string> _offered = []; // names of what interfaces ask for
    private readonly Dictionary<string, List<(string Type, string Member)>> _dormant = []; // what nobody has called yet, by its slot
    private readonly Queue<(CodeFile File, string Name, MethodDefinition Method)> _waiting = [];
    private readonly MemoryStream _text = new();
    private readonly List<string> _prints = [];

    private CodeStamp(IEnumerable<string> files)
    {
        _files = [.. files.AsParallel().AsOrdered().Select(static file => new CodeFile(file))];
        foreach (var file in _files)
        {
            foreach (var (name, type) in file.Types)
            {
                var methods = type.GetMethods().Select(file.Read).ToLookup(method => file.TextOf(method.Name));
                _types.Add(name, (file, type, methods));
                if (type.Attributes.HasFlag(TypeAttributes.Interface))
                    _offered.UnionWith(methods.Select(static same => same.Key));
            }
        }
    }

    /// <param name="files">Of assemblies, and it looks no further. For large ones it takes half a second.</param>
    public static string Of(IEnumerable<string> files, params IEnumerable<Type> roots)
    {
        using var stamp = new CodeStamp(files);
        foreach (var root in roots)
            stamp.ReachAll($"{root.Assembly.GetName().Name}:{root.FullName}");
        while (stamp._waiting.TryDequeue(out var next))
            stamp.Follow(next.File, next.Name, next.Method);
        stamp._prints.Sort(StringComparer.Ordinal);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256); // of millions of characters, which nobody needs in one piece
        foreach (var print in stamp._prints)
            hash.AppendData(Encoding.UTF8.GetBytes(print));
        return Convert.ToHexStringLower(hash.GetHashAndReset(), 0, 12);
    }

    public void Dispose() => Array.ForEach(_files, static file => file.Dispose());

    private void Follow(CodeFile file, string name, MethodDefinition method)
    {
        _text.SetLength(0);
        _text.Write(Encoding.UTF8.GetBytes(CodeFile.WithoutNumbers(name)));
        var isOfRecord = name.EndsWith(".get_EqualityContract", StringComparison.Ordinal); // which only tells records apart by it
        var counted = _text.Length; // without the constant just read, if that was one
        file.ReadCode(method, (code, mention) =>
        {
            if (mention is not null && IsShapeless(mention))
                _text.SetLength(counted);
            var start = _text.Length;
            _text.Write(code);
            _text.Write(mention?.Print);
            counted = IsConstant(code[0]) ? start : _text.Length;
            if (mention is not null)
                Follow(mention, isDescribed: code[0] == OpCodes.Ldtoken.Value && mention.Member is null && !isOfRecord);
        });
        _prints.Add(Convert.ToHexString(SHA256.HashData(_text.GetBuffer().AsSpan(0, (int)_text.Length))));
    }

    private static bool IsConstant(byte code) => (code >= OpCodes.Ldc_I4_M1.Value && code <= OpCodes.Ldc_R8.Value) || code == OpCodes.Ldstr.Value;

    private bool IsShapeless(Mention mention) => mention is { Owner: { } owner, Member: "op_Implicit" } && _types.TryGetValue(owner, out var found)
        && found.File.InterfacesOf(found.Type).Contains(Shapeless);

    private void Follow(Mention mention, bool isDescribed)
    {
        if (mention is { Owner: { } owner, Member: { } member })
        {
            Reach(owner, member);
            if (SlotOf(owner, member) is { } slot && _called.Add(slot) && _dormant.Remove(slot, out var sleepers))
                sleepers.ForEach(found => Reach(found.Type, found.Member));
        }

        foreach (var type in mention.Types)
        {
            Touch(type);
            if (isDescribed)
                ReachAll(type);
        }
    }

    private void Reach(string type, string member)
    {
        if (!_reached.Add((type, member)) || !_types.TryGetValue(type, out var found))
            return;

        Touch(type);
        if (member == ConstructorInfo.ConstructorName)
            Build(type);
        foreach (var method in found.Methods[member])
            _waiting.Enqueue((found.File, $"{type}.{member}", method));
        if (!found.Methods.Contains(member) && found.File.BaseOf(found.Type).Types is [var origin, ..])
            Reach(origin, member);
    }

    private void ReachAll(string type)
    {
        if (!_types.TryGetValue(type, out var found))
            return;

        Build(type);
        foreach (var method in found.Methods)
            Reach(type, method.Key);
    }

    /// <summary>Its constants come to life. Its fields count too, since somebody may store it.</summary>
    private void Touch(string type)
    {
        if (!_touched.Add(type) || !_types.TryGetValue(type, out var found))
            return;

        var origin = found.File.BaseOf(found.Type).Text;
        var fields = found.Type.GetFields().Select(found.File.Read).Where(field => origin == Enumeration || !field.Attributes.HasFlag(FieldAttributes.Static))
            .Select(field => (Name: found.File.TextOf(field.Name), Type: found.File.TypeOf(field))).ToArray();
        _prints.Add(CodeFile.WithoutNumbers($"{type}: {string.Join(',', fields.Select(static field => $"{field.Name} {field.Type.Text}"))}"));
        Reach(type, ConstructorInfo.TypeConstructorName);
        if (origin == Structure)
            Build(type);
        foreach (var part in fields.SelectMany(static field => field.Type.Types).Where(IsStructure))
            Touch(part);
    }

    private bool IsStructure(string type) => _types.TryGetValue(type, out var found) && found.File.BaseOf(found.Type).Text == Structure;

    private void Build(string type)
    {
        if (!_built.Add(type) || !_types.TryGetValue(type, out var found))
            return;

        foreach (var same in found.Methods.Where(static same => same.Any(static method => method.Attributes.HasFlag(MethodAttributes.Virtual))))
        {
            if (SlotOf(type, same.Key) is not { } slot || _called.Contains(slot))
                Reach(type, same.Key);
            else if (_dormant.TryGetValue(slot, out var others))
                others.Add((type, same.Key));
            else
                _dormant.Add(slot, [(type, same.Key)]);
        }

        foreach (var origin in found.File.BaseOf(found.Type).Types)
            Build(origin);
    }

    /// <summary>
    /// What a call has to name to reach a method that can be overridden: the class where that began, or just its name if an
    /// interface asks for it. Null for what code outside may call too, such as a comparison.
    /// </summary>
    private string? SlotOf(string type, string member)
    {
        for (var at = type; _types.TryGetValue(at, out var found); at = found.File.BaseOf(found.Type).Types.FirstOrDefault() ?? "")
        {
            if (!found.Methods[member].Any(static method => method.Attributes.HasFlag(MethodAttributes.Virtual | MethodAttributes.NewSlot)))
                continue;

            var name = member[(member.LastIndexOf('.') + 1)..]; // that of the interface may stand before it
            return _offered.Contains(name) ? name : found.File.InterfacesOf(found.Type).All(_types.ContainsKey) ? $"{at}.{member}" : null;
        }

        return null;
    }
}
