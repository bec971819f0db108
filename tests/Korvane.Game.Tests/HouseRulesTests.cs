/*
 * Reads the solution's own source files as text and fails where they break a rule of naming,
 * registration, layering or layout. FindRoot finds the solution folder, Sources and Folders list
 * what lies below it, and the generated patterns at the end pick names out of the text. Most tests
 * subtract what is allowed from what was found and expect nothing to be left. The patterns see
 * only text, so a declaration written in another shape than they expect goes unnoticed.
 */
using System.Text.RegularExpressions;

namespace Korvane.Game.Tests;

/// <summary>What a reader relies on and no compiler checks.</summary>
public sealed partial class HouseRulesTests
{
    /// <summary>Files of the infrastructure that know a feature. This list only ever gets shorter.</summary>
    private static readonly string[] Known =
    [
        "CameraConfig", "CameraPreferences", "CameraService", "ClientVersionService", "ConfigService", "CurtainSlideshow",
        "CurtainView", "CustomAnimationComponent", "CustomTeamInterestManagement", "DeviceGraphicsService", "EmptySpaceFinder",
        "EmptySpaceFinderConfig", "ExposureEffectController", "ICameraService", "IInventoryItemsConfigService",
        "InteriorService", "LoaderView", "LocalPlayerProvider", "LocalizationController",
        "MapGridTrackService", "PlayerSkinClothesExtensions", "ServerAddPlayerMessage", "StreamingAssetManagerService",
        "TogglePlayerViewsService", "Vector3Extensions", "VehicleCameraFollow", "VehicleSpeedCameraEffect", "WorldDistrictsService",
    ];

    /// <summary>Folders without a feature of the game, and two whose names belong to classes. This list only ever gets shorter.</summary>
    private static readonly HashSet<string> Shared =
    [
        "API", "Audio", "Catalogue", "City", "Delivery", "Enterprise", "Health", "Infrastructure", "Inhabitants", "Interface", "Interiors",
        "Inventories", "Items", "Objects", "People", "Scenes", "Storage", "Texts", "Traffic",
    ];

    /// <summary>
    /// Compared with the very start of a file's text, so even a blank line or a using above it
    /// makes the file count as one without the mark.
    /// </summary>
    private const string Shelf = "// Only a server that several worlds share asks for these.";
    private static readonly string Root = FindRoot();

    /// <summary>
    /// A folder may also carry the plural of a game folder's name: Game/Core/Dealer would allow
    /// both Dealer and Dealers. Only direct subfolders are compared.
    /// </summary>
    [Theory, InlineData("Content"), InlineData("LocalWorld")]
    public void A_feature_has_the_same_name_in_every_room(string room) =>
        Assert.Empty(Folders(room).Except(Shared).Except(Folders("Game/Core", "Game/Meta", "Game/UI").SelectMany(static name => new[] { name, $"{name}s" })));

    /// <summary>After its folder, or as the game calls the same feature; the second ones in their folders have names of their own.</summary>
    [Theory, InlineData("Content"), InlineData("LocalWorld")]
    public void A_search_for_a_feature_finds_its_class_in_every_room(string room)
    {
        // A class passes if it is named after its folder, whatever the case of the letters, or if
        // the game has a feature of the same name. What remains must be exactly the one exception
        // of the room, so the test also fails once that exception is gone and the expected name
        // has to go too.
        var games = FeatureClasses("Game").Select(static found => found.Name).ToHashSet();
        Assert.Equal(room == "Content" ? ["Hospital"] : ["Friendship"], FeatureClasses(room)
            .Where(found => !found.Name.Equals(found.Folder, StringComparison.OrdinalIgnoreCase) && !games.Contains(found.Name))
            .Select(static found => found.Name));
    }

    /// <summary>Else the city lacks it, and nothing says why.</summary>
    [Theory]
    [InlineData("Game", "Infrastructure/Scope/Features")]
    [InlineData("Content", "Delivery/FeatureContents")]
    [InlineData("LocalWorld", "WorldFeatures")]
    public void Every_feature_has_a_line_in_the_list_of_its_room(string room, string list) => Assert.Empty(FeatureClasses(room).Select(static found => found.Name)
        .Except(Listed().Matches(File.ReadAllText(Path.Combine(Root, $"src/Korvane.{room}/{list}.cs"))).Select(static match => match.Groups[1].Value)));

    /// <summary>
    /// The list must match exactly, in alphabetical order. A file that stops using a feature fails
    /// the test just as a new one does, until its name is taken out here.
    /// </summary>
    [Fact]
    public void What_all_keepers_stand_on_learns_of_no_further_feature() =>
        Assert.Equal(["PaceKeeper", "Situations", "Travels"], Sources("src/Korvane.LocalWorld/Infrastructure")
            .Where(static file => KeepersFeature().IsMatch(File.ReadAllText(file))).Select(Path.GetFileNameWithoutExtension).Order());

    /// <param name="byRight">Files that may. The lists only ever get shorter, but for those who take people, whatever these are doing.</param>
    [Theory]
    [InlineData(@"^(?!.*\bbuilt\.).*[Tt]ransform\.((Local)?Position( [-+*/]?=|\b[^;=]*\) =) |SetPose\()", "Travels",
        "CityTaxis", "Custody", "DrivenCar", "Guest", "Inhabitant", "LaneDriver", "Seating")]
    [InlineData(@"^(?!.*(travels\.Go\(|call\.Player)).*travels\.(Send|SendToStreet|Put|EnterRoom|LeaveRoom)\(", "travels.Go for whoever goes by their own wish",
        "CommonKeeper", "Dealers", "FactionKeeper", "FairShows", "Jail", "Knockdowns", "PaceKeeper", "StaffVehicles", "StaffWords", "Watching")]
    [InlineData(@"purses\.Earn\(", "Wages, which know how much an hour of work brings", "Leases", "MoneyKeeper", "ShopKeeper", "Wages")]
    public void Keepers_share_one_way_to_move_people_and_one_to_pay_them(string pattern, string instead, params string[] byRight)
    {
        // Comments are cut off before the pattern is tried, so a rule may be mentioned in words.
        // Each line is judged alone: the lookahead at the start of the first two patterns lets a
        // line pass that also holds built., travels.Go( or call.Player, but a call split over two
        // lines is not joined. Files are excused by name without folder or extension.
        var found = Sources("src/Korvane.LocalWorld").Where(file => !byRight.Contains(Path.GetFileNameWithoutExtension(file)))
            .SelectMany(file => File.ReadLines(file).Index().Where(line => Regex.IsMatch(Comment().Replace(line.Item, ""), pattern))
                .Select(line => $"{Path.GetRelativePath(Root, file)}:{line.Index + 1}"));
        // The query is lazy and reads the files again to build the message, which happens on each
        // run because the argument is evaluated before the assertion.
        Assert.True(!found.Any(), $"Use {instead}: {string.Join(", ", found)}");
    }

    /// <summary>
    /// Unlike the exact lists above, this one is only subtracted: a name in Known that no longer
    /// needs its place does not fail the test and has to be removed by hand.
    /// </summary>
    [Fact]
    public void Infrastructure_learns_of_no_further_feature() =>
        Assert.Empty(Sources("src/Korvane.Game/Infrastructure")
            .Where(static file => !Lists().IsMatch(file) && Feature().IsMatch(File.ReadAllText(file)))
            .Select(Path.GetFileNameWithoutExtension).Except(Known));

    /// <summary>Else a screen opens and nobody answers.</summary>
    [Fact]
    public void Every_service_that_waits_for_a_start_is_registered()
    {
        var texts = Sources("src/Korvane.Game").Concat(Sources("src/Korvane.LocalWorld")).Select(File.ReadAllText).ToArray();
        var waiting = Names(Waiting());
        // Proof that the pattern still finds something. Without it, a pattern that matches nothing
        // would leave an empty list and the next assertion would pass.
        Assert.Contains("PhoneKeeper", waiting);
        // Names are compared without their namespaces, and a registration in either project counts
        // for a class in the other.
        Assert.Empty(waiting.Except(Names(Registered())));

        string[] Names(Regex regex) => [.. texts.SelectMany(text => regex.Matches(text)).Select(static match => match.Groups[1].Value)];
    }

    [Fact]
    public void Lines_fit_on_a_screen()
    {
        // The limit comes from .editorconfig, so there is one place to change it. If the entry is
        // missing, the group is empty and int.Parse throws, which fails the test.
        var most = int.Parse(MostLetters().Match(File.ReadAllText(Path.Combine(Root, ".editorconfig"))).Groups[1].Value);
        // A line of exactly the limit still passes. Index counts from zero, hence the + 1 in the
        // message.
        Assert.Empty(Sources("src").Concat(Sources("tests")).Where(static file => !Tables().IsMatch(file))
            .SelectMany(file => File.ReadLines(file).Index().Where(line => line.Item.Length > most)
                .Select(line => $"{Path.GetRelativePath(Root, file)}:{line.Index + 1}")));
    }

    /// <summary>Saves know them by their short names, so the second who asks would get the first one's.</summary>
    [Fact]
    public void Every_stored_record_has_a_name_of_its_own()
    {
        // First the type names that are read from or written to the state are collected, then the
        // declarations of those names are counted over all files. Two records of one name in
        // different namespaces count as 2 and fail; names that are never stored may repeat.
        var sources = Sources("src/Korvane.LocalWorld").Select(File.ReadAllText).ToArray();
        var stored = sources.SelectMany(static text => Stored().Matches(text)).Select(static match => match.Groups[1].Value).ToHashSet();
        Assert.Contains("SpokenTo", stored);
        var declared = sources.SelectMany(static text => Declared().Matches(text)).Select(static match => match.Groups[1].Value);
        Assert.DoesNotContain(declared.Where(stored.Contains).CountBy(static name => name), static name => name.Value > 1);
    }

    /// <summary>So that a reader of the back end's records sees which ones the game lives by.</summary>
    [Fact]
    public void What_only_a_shared_server_asks_of_the_back_end_says_so_in_its_first_line()
    {
        // Splits the sources in two: true holds the files that begin with the mark, false the
        // rest.
        var texts = Sources("src").Select(static file => (File: file, Text: File.ReadAllText(file))).ToLookup(static source => source.Text.StartsWith(Shelf));
        // Counts each word in the unmarked files that mention the API, with comments removed so
        // that a remark does not pass for a use.
        var names = texts[false].Where(static source => source.Text.Contains("Korvane.Game.API"))
            .SelectMany(static source => Word().Matches(Comment().Replace(source.Text, ""))).CountBy(static word => word.Value).ToDictionary();
        // A count of 1 is the declaration itself, so nothing else uses the type and its file
        // should carry the mark. The next line checks the opposite: a type from a marked file must
        // not occur among these words at all.
        Assert.DoesNotContain(Types(texts[false].Where(static source => Api().IsMatch(source.File))), name => names[name] == 1);
        Assert.DoesNotContain(Types(texts[true]), names.ContainsKey);

        static IEnumerable<string> Types(IEnumerable<(string File, string Text)> sources) =>
            sources.SelectMany(static source => ApiType().Matches(source.Text)).Select(static match => match.Groups[1].Value);
    }

    private static IEnumerable<string> Folders(params string[] rooms) =>
        rooms.SelectMany(static room => Directory.EnumerateDirectories(Path.Combine(Root, $"src/Korvane.{room}"))).Select(static folder => Path.GetFileName(folder));

    /// <summary>
    /// Yields a pair for each match, so a file with two feature classes gives two. The name has
    /// lost its ending Feature or Content, and the folder is the one directly around the file.
    /// </summary>
    private static IEnumerable<(string Name, string Folder)> FeatureClasses(string room) =>
        from file in Sources($"src/Korvane.{room}")
        from Match match in FeatureClass().Matches(File.ReadAllText(file))
        select (match.Groups[1].Value, Path.GetFileName(Path.GetDirectoryName(file)!));

    private static IEnumerable<string> Sources(string folder) =>
        Directory.EnumerateFiles(Path.Combine(Root, folder), "*.cs", SearchOption.AllDirectories);

    private static string FindRoot()
    {
        // Climbs from the folder of the test binaries until Korvane.slnx lies beside it. The tests
        // therefore have to run from somewhere below the solution folder.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Korvane.slnx")))
            folder = folder.Parent!;
        return folder.FullName;
    }

    /// <summary>
    /// Multiline lets ^ match at each line, not just at the start of the file; the other patterns
    /// that begin with ^ need it for the same reason.
    /// </summary>
    [GeneratedRegex(@"^using (static )?Korvane\.Game\.(Core|Meta|UI)\b", RegexOptions.Multiline)]
    private static partial Regex Feature();

    /// <summary>
    /// From "class JailFeature : Feature" it takes Jail. The part before the colon may hold
    /// constructor parameters, but no brace or semicolon, so a match cannot run on into the body or
    /// a later type.
    /// </summary>
    [GeneratedRegex(@"class (\w+?)(?:Feature|Content)\b[^:{;]*: (?:FeatureContent|WorldFeature|Feature)\b")]
    private static partial Regex FeatureClass();

    /// <summary>
    /// Takes Jail from "new Jail.JailFeature()", the same short form as FeatureClass gives, so that
    /// both lists can be compared. The brackets must be empty.
    /// </summary>
    [GeneratedRegex(@"new (?:\w+\.)*(\w+?)(?:Feature|Content)\(\)")]
    private static partial Regex Listed();

    /// <summary>
    /// No space is allowed before the modifiers, so nested classes are left out, and so are
    /// abstract ones, as abstract is not among the modifiers listed.
    /// </summary>
    [GeneratedRegex(@"^(?:public|internal) (?:sealed |partial )*class (\w+)[^{;]*:[^{;]*\b(?:IScopeStart|I\w+ScopeInitializable|Presenter<)", RegexOptions.Multiline)]
    private static partial Regex Waiting();

    /// <summary>
    /// Takes the type without its namespace, and only from a call with a single type argument:
    /// Register&lt;UI.AlertService&gt; gives AlertService, while Register&lt;A, B&gt; gives
    /// nothing.
    /// </summary>
    [GeneratedRegex(@"Register\w*<(?:\w+\.)*(\w+)>")]
    private static partial Regex Registered();

    [GeneratedRegex(@"^using Korvane\.LocalWorld\.(?!Infrastructure)", RegexOptions.Multiline)]
    private static partial Regex KeepersFeature();

    /// <summary>Their job is to name features.</summary>
    [GeneratedRegex(@"[/\\](Scope|Bootstrap|NetworkProviders|Cheats)[/\\]|NetworkObjects\.cs")]
    private static partial Regex Lists();

    /// <summary>One thing a line, as .editorconfig says too.</summary>
    [GeneratedRegex(@"Korvane\.Content[/\\](City|Interiors)[/\\]|Texts\.cs$")]
    private static partial Regex Tables();

    /// <summary>
    /// Takes SpokenTo from "state.Get&lt;SpokenTo&gt;" or "Of(guest).Find&lt;SpokenTo&gt;". A
    /// record stored through a variable of another name is not seen.
    /// </summary>
    [GeneratedRegex(@"(?:\b[Ss]tate|\.World|\bOf(?:Character)?\(.*?\))\.(?:Get|Find|Set)<(\w+)>")]
    private static partial Regex Stored();

    /// <summary>
    /// Spaces may come first here, so nested types count as well.
    /// </summary>
    [GeneratedRegex(@"^ *(?:(?:public|internal|private|sealed|partial) )+(?:class|record) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"Korvane\.Game[/\\]API[/\\]")]
    private static partial Regex Api();

    /// <summary>
    /// "record struct" has to stand before "record"; otherwise the word struct would be taken for
    /// the name. Only types at the start of a line are found, not nested ones.
    /// </summary>
    [GeneratedRegex(@"^(?:(?:public|internal|static|abstract|sealed|readonly) )+(?:class|record struct|record|struct|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex ApiType();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>
    /// Cuts from the first two slashes to the end of the line, also when they stand inside a
    /// string.
    /// </summary>
    [GeneratedRegex("//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"max_line_length = (\d+)")]
    private static partial Regex MostLetters();
}
