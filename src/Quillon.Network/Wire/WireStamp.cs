using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Quillon.Network;

/// <summary>
/// One word for all that two sides have to agree on before they meet: the networked parts of each kind of object, what these
/// share and call, and the messages. Builds with different words would misread each other.
/// </summary>
public sealed class WireStamp
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly SortedDictionary<string, string> _shapes = new(StringComparer.Ordinal); // of each type that travels

    private WireStamp()
    {
    }

    /// <param name="code">The assembly with the messages.</param>
    public static string Of(NetworkTemplates templates, Assembly code)
    {
        var stamp = new WireStamp();
        var text = new StringBuilder();
        foreach (var kind in templates.Numbers.Order())
            text.AppendLine($"{kind} {stamp.Note(templates.Build(kind).NetworkComponents.Select(static part => part.GetType()))}");
        stamp.Note(code.GetTypes().Where(static type => type.IsDefined(typeof(NetworkMessageAttribute))));
        foreach (var (type, shape) in stamp._shapes)
            text.AppendLine($"{type} {shape}");
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())), 0, 8);
    }

    /// <summary>Writes down what the types are made of, and answers their names.</summary>
    private string Note(IEnumerable<Type> types) => string.Join(' ', types.Select(Note));

    private string Note(Type type)
    {
        if (type.HasElementType)
            Note(type.GetElementType()!);
        Note(type.GetGenericArguments());
        var isOurs = !type.HasElementType && type.Namespace?.StartsWith("System", StringComparison.Ordinal) == false;
        if (isOurs && _shapes.TryAdd($"{type}", "")) // at once, since it may lead back to itself
            _shapes[$"{type}"] = Describe(type);
        return $"{type}";
    }

    private string Describe(Type type)
    {
        if (type.IsEnum)
            return $"{type.GetEnumUnderlyingType()}";
        if (type.IsAssignableTo(typeof(SyncCollection)) || type.IsAssignableTo(typeof(NetworkConnection)) || type == typeof(NetworkComponent))
            return ""; // items travel, and calls, but not what keeps and carries them: it leads to all the platform is made of
        if (!type.IsAssignableTo(typeof(NetworkComponent)))
            return Note(type.GetFields(Own).OrderBy(static field => field.MetadataToken).Select(static field => field.FieldType));

        var members = type.GetMembers(Own).OrderBy(static member => member.MetadataToken).Select(member => member switch
        {
            PropertyInfo variable when variable.IsDefined(typeof(SyncVarAttribute)) => Note(variable.PropertyType),
            FieldInfo field when field.FieldType.IsAssignableTo(typeof(SyncCollection)) => Note(field.FieldType),
            MethodInfo call when IsCall(call) => $"{call.Name}({Note(call.GetParameters().Select(static parameter => parameter.ParameterType))})",
            _ => "",
        });
        return $"{Note(type.BaseType!)} {string.Join(' ', members.Where(static member => member.Length > 0))}";
    }

    private static bool IsCall(MethodInfo method) =>
        method.IsDefined(typeof(CommandAttribute)) || method.IsDefined(typeof(TargetRpcAttribute)) || method.IsDefined(typeof(ClientRpcAttribute));
}
