namespace Korvane.Content.Texts;

/// <summary>What those are called who walk the streets: a first name, and that of a family.</summary>
public static class StreetNames
{
    public static IReadOnlyList<(string English, string Russian)> Women { get; } =
        [("Ada", "Ада"), ("Clara", "Клара"), ("Elsa", "Эльза"), ("Hana", "Хана"), ("Lena", "Лена"), ("Nina", "Нина"), ("Petra", "Петра")];

    public static IReadOnlyList<(string English, string Russian)> Men { get; } =
        [("Bruno", "Бруно"), ("Dario", "Дарио"), ("Gil", "Гил"), ("Ivo", "Иво"), ("Marco", "Марко"), ("Omar", "Омар"), ("Tom", "Том")];

    /// <summary>Without those of the neighbours on Ferry Square, so that nobody is taken for one of them.</summary>
    public static IReadOnlyList<(string English, string Russian)> Families { get; } =
        [("Dune", "Дюн"), ("Fisher", "Фишер"), ("Gray", "Грей"), ("Miller", "Миллер"), ("West", "Уэст")];

    internal static IReadOnlyList<GameText> Texts { get; } =
    [
        Named("Ada Lark", "Ада Ларк"), Named("Clara Bell", "Клара Белл"), Named("Elsa Wren", "Эльза Рен"), Named("Gil Shaw", "Гил Шоу"), Named("Hana North", "Хана Норт"),
        Named("Ivo Hill", "Иво Хилл"), Named("Omar Vale", "Омар Вейл"), Named("Petra Ash", "Петра Эш"), Named("Tom Reed", "Том Рид"),
        .. from first in Women.Concat(Men)
           from family in Families
           select Named($"{first.English} {family.English}", $"{first.Russian} {family.Russian}"),
    ];

    /// <summary>For what people of all languages read.</summary>
    /// <param name="name">The English one.</param>
    public static string KeyOf(string name) => $"_street{name.Replace(" ", "", StringComparison.Ordinal)}";

    /// <summary>Of somebody whose name was typed as it is read in Russian. All else stays.</summary>
    public static string EnglishOf(string typed) => Texts.FirstOrDefault(text => text.Russian.Equals(typed, StringComparison.OrdinalIgnoreCase))?.English ?? typed;

    private static GameText Named(string name, string russian) => new(KeyOf(name), name, russian);
}
