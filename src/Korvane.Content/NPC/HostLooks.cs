/*
 * Keeps the fixed looks of the hosts and finds a matching look for their clerks. Man and Woman
 * turn indexes and garment names into a PersonLook, choosing a colour for each garment that does
 * not look like bare skin on the wearer. ClerkOf searches the finished list for a different head
 * and dresses it in the host's clothes. Looks are found by position, so a row put in the middle
 * would move all that follow.
 */
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Content.People.Hair;
using Korvane.Content.People.Wardrobe;

namespace Korvane.Content.NPC;

/// <summary>What those look like whom everybody knows by name.</summary>
internal static class HostLooks
{
    /// <summary>
    /// Positions in Tones.Hair, so they have to follow its order.
    /// </summary>
    private const int Black = 0, Brown = 1, Chestnut = 2, Blond = 4, Red = 6, Grey = 7, Silver = 8; // hair

    /// <summary>In the order of their ids.</summary>
    public static IReadOnlyList<PersonLook> All { get; } =
    [
        Woman(1, 1, HairStyle.Pixie, Silver, 0.4f, "shirt_plaid", "trousers_slim", "shoes_deck", "apron"),
        Man(2, 2, HairStyle.Buzz, Brown, 1, "shirt_polo", "trousers_jeans", "shoes_ankle", "hat_hard", "gloves_work") with { Beard = BeardStyle.Moustache, Size = 1.04f },
        Woman(0, 3, HairStyle.Ponytail, Black, 0, "shirt_formal", "trousers_slim", "shoes_sneakers"),
        Man(3, 1, HairStyle.SweptBack, Grey, 0.9f, "shirt_formal", "trousers_suit", "shoes_formal", "jacket_blazer") with { Beard = BeardStyle.Goatee },
        Woman(4, 0, HairStyle.Bob, Red, 0, "shirt_formal", "trousers_long_skirt", "shoes_dance", "glasses_round", "necklace_pearls"),
        Man(1, 2, HairStyle.Short, Silver, -0.3f, "shirt_striped", "trousers_jeans", "shoes_deck", "hat_bucket"),
        Woman(1, 2, HairStyle.Wavy, Blond, 0.2f, "shirt_plaid", "trousers_jeans", "shoes_ankle", "hat_straw"),
        Man(0, 0, HairStyle.SidePart, Chestnut, -0.7f, "shirt_sweater", "trousers_slim", "shoes_sneakers", "glasses_classic"),
        Woman(3, 4, HairStyle.Bob, Black, 0, "shirt_formal", "trousers_slim", "shoes_sneakers", "watch_classic"),
        Woman(0, 1, HairStyle.Bun, Grey, 0.3f, "shirt_formal", "trousers_suit", "shoes_formal", "hat_peaked"),
        Man(2, 1, HairStyle.Quiff, Chestnut, 0, "shirt_formal", "trousers_suit", "shoes_formal", "jacket_blazer"),
        Woman(2, 2, HairStyle.Pixie, Black, 0, "shirt_tank", "trousers_jeans", "shoes_ankle", "gloves_fingerless"),
        Man(3, 2, HairStyle.SweptBack, Black, 0.3f, "shirt_plaid", "trousers_suit", "shoes_formal", "jacket_blazer"),
        Woman(1, 0, HairStyle.Bun, Red, 0, "shirt_polo", "trousers_slim", "shoes_ankle", "hat_cap"),
        Man(1, 1, HairStyle.Short, Brown, 0.7f, "shirt_tee", "trousers_slim", "shoes_sneakers", "hat_visor"),
        Man(0, 3, HairStyle.Curly, Black, -0.6f, "shirt_tee", "trousers_jeans", "shoes_sneakers", "glasses_aviator", "jacket_denim"),
        Woman(3, 1, HairStyle.Bob, Silver, 0, "shirt_formal", "trousers_skirt", "shoes_formal", "hat_peaked"),
        Man(2, 3, HairStyle.Buzz, Grey, 0.5f, "shirt_striped", "trousers_jeans", "shoes_ankle", "hat_beanie") with { Beard = BeardStyle.Goatee },
        Woman(0, 2, HairStyle.Long, Black, 0, "shirt_formal", "trousers_long_skirt", "shoes_dance", "glasses_sun"),
        Man(3, 0, HairStyle.Quiff, Red, 0, "shirt_striped", "trousers_slim", "shoes_formal") with { Beard = BeardStyle.Moustache },
        Man(1, 0, HairStyle.Curly, Grey, -0.5f, "shirt_striped", "trousers_jeans", "shoes_sneakers", "hat_beanie"),
    ];

    /// <summary>A colleague of one of them: dressed for the same work, with a head of their own.</summary>
    public static PersonLook ClerkOf(int host)
    {
        // A position in All, counted from 0, while the ids in HostTable begin at 1.
        var look = All[host];
        // The search starts behind the host and goes on from the top, so neighbours get different
        // clerks where they can. For host 0, a woman, index 1 is a man and is passed over, and
        // index 2 is weighed first. The host never matches, having the same face. First throws if
        // nobody fits.
        var other = All.Skip(host + 1).Concat(All).First(other => other.IsWoman == look.IsWoman && other.Face != look.Face && other.Hair != look.Hair
            && !look.Clothes.Any(worn => worn.LooksBare(other.Skin)));
        // The clothes keep the colours chosen for the host's skin, which is why the search tested
        // them against the other's.
        return other with { Clothes = look.Clothes };
    }

    /// <summary>
    /// Man has already wrapped the face by the number of men's faces, so it is set again from the
    /// parameter with the women's count.
    /// </summary>
    private static PersonLook Woman(int face, int skin, HairStyle hair, int color, float build, params string[] clothes) =>
        Man(face, skin, hair, color, build, clothes) with { IsWoman = true, Face = face % Faces.Women.Count };

    /// <summary>
    /// Takes the first colour of each garment that can be told from the skin. A garment without one
    /// makes First throw while All is being built.
    /// </summary>
    private static PersonLook Man(int face, int skin, HairStyle hair, int color, float build, params string[] clothes) => new()
    {
        Face = face % Faces.Men.Count, Skin = Tones.Skin[skin], Hair = hair, HairColor = Tones.Hair[color], Build = build,
        Clothes = [.. clothes.Select(garment => ColorsOf(garment).First(worn => !worn.LooksBare(Tones.Skin[skin])))],
    };

    /// <summary>
    /// Only the index of a colour is used, since Worn.Of takes the garment and that number.
    /// </summary>
    private static IEnumerable<Worn> ColorsOf(string garment) => Garments.Get(garment).Colors.Select((_, color) => Worn.Of(garment, color));
}
