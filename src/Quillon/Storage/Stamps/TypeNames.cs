/*
 * Turns the type handles and signatures of one assembly into text. Of picks the way for a handle,
 * and for signatures the metadata decoder calls the Get methods, from the inner parts to the outer
 * ones, which join the strings. Along the way Remember notes definitions and references in Read,
 * which CodeFile.Decode clears before a decoding and copies after it.
 */
using System.Collections.Immutable;
using System.Reflection.Metadata;

namespace Quillon.Storage.Stamps;

/// <summary>Types by name, as in "Quillon:Quillon.Maths.Curve", wherever an assembly mentions them.</summary>
internal sealed class TypeNames(MetadataReader reader, string assembly) : ISignatureTypeProvider<string, object?>
{
    /// <summary>All classes and structures that were named since somebody cleared it.</summary>
    public List<string> Read { get; } = [];

    /// <summary>
    /// For example Void(Int32,String), which keeps overloads apart in the text of a mention.
    /// </summary>
    public static string Join(MethodSignature<string> signature) => $"{signature.ReturnType}({string.Join(',', signature.ParameterTypes)})";

    /// <summary>Of a type, or of that which a method belongs to. Empty for anything else.</summary>
    public string Of(EntityHandle handle) => handle.IsNil ? "" : handle.Kind switch
    {
        HandleKind.TypeDefinition => GetTypeFromDefinition(reader, (TypeDefinitionHandle)handle, 0),
        HandleKind.TypeReference => GetTypeFromReference(reader, (TypeReferenceHandle)handle, 0),
        HandleKind.TypeSpecification => reader.GetTypeSpecification((TypeSpecificationHandle)handle).DecodeSignature(this, null),
        HandleKind.MethodDefinition => Of(reader.GetMethodDefinition((MethodDefinitionHandle)handle).GetDeclaringType()),
        _ => "",
    };

    /// <summary>
    /// The reader passed in is ignored, so handles must come from the one given to the constructor.
    /// </summary>
    public string GetTypeFromDefinition(MetadataReader _, TypeDefinitionHandle handle, byte rawTypeKind) => Remember(NameOf(handle));
    public string GetTypeFromReference(MetadataReader _, TypeReferenceHandle handle, byte rawTypeKind) => Remember(NameOf(handle));
    public string GetTypeFromSpecification(MetadataReader _, object? context, TypeSpecificationHandle handle, byte rawTypeKind) => Of(handle);
    /// <summary>
    /// Not remembered: an int or string in a signature adds nothing to Read.
    /// </summary>
    public string GetPrimitiveType(PrimitiveTypeCode typeCode) => typeCode.ToString();
    public string GetSZArrayType(string elementType) => $"{elementType}[]";
    /// <summary>
    /// The rank stands in the brackets, so int[,] becomes Int32[2]. Bounds are left out.
    /// </summary>
    public string GetArrayType(string elementType, ArrayShape shape) => $"{elementType}[{shape.Rank}]";
    public string GetByReferenceType(string elementType) => $"{elementType}&";
    public string GetPointerType(string elementType) => $"{elementType}*";
    public string GetPinnedType(string elementType) => elementType;
    /// <summary>
    /// The modifier is missing in the text, but it was decoded before and so remains in Read.
    /// </summary>
    public string GetModifiedType(string modifier, string unmodifiedType, bool isRequired) => unmodifiedType;
    public string GetFunctionPointerType(MethodSignature<string> signature) => $"*{Join(signature)}";
    /// <summary>
    /// The generic type was decoded before its arguments, so it precedes them in Read. CodeFile
    /// relies on that to find the owner of a member.
    /// </summary>
    public string GetGenericInstantiation(string genericType, ImmutableArray<string> typeArguments) => $"{genericType}<{string.Join(',', typeArguments)}>";
    /// <summary>
    /// Parameters go by position, !!0 for a method and !0 for a type, so no context is needed.
    /// </summary>
    public string GetGenericMethodParameter(object? context, int index) => $"!!{index}";
    public string GetGenericTypeParameter(object? context, int index) => $"!{index}";

    private string NameOf(TypeDefinitionHandle handle)
    {
        var type = reader.GetTypeDefinition(handle);
        // Metadata gives a nested type no namespace, so the outermost one supplies it with the
        // assembly, as in A:N.Outer+Inner. The outer types are not remembered.
        return type.GetDeclaringType() is { IsNil: false } outer ? $"{NameOf(outer)}+{reader.GetString(type.Name)}" : NameOf(assembly, type.Namespace, type.Name);
    }

    private string NameOf(TypeReferenceHandle handle)
    {
        var (type, scope) = (reader.GetTypeReference(handle), reader.GetTypeReference(handle).ResolutionScope);
        // A type from another assembly gets the name of that assembly in front, as in the file
        // that defines it, so both lead CodeStamp to the same entry.
        return scope.Kind switch
        {
            HandleKind.TypeReference => $"{NameOf((TypeReferenceHandle)scope)}+{reader.GetString(type.Name)}",
            HandleKind.AssemblyReference => NameOf(reader.GetString(reader.GetAssemblyReference((AssemblyReferenceHandle)scope).Name), type.Namespace, type.Name),
            _ => NameOf(assembly, type.Namespace, type.Name),
        };
    }

    private string NameOf(string origin, StringHandle space, StringHandle name) => $"{origin}:{reader.GetString(space)}.{reader.GetString(name)}";

    private string Remember(string type)
    {
        Read.Add(type);
        return type;
    }
}
