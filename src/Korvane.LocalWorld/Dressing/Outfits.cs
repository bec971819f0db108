/*
 * Builds an Outfit for each player who spawns, and keeps their vest when they leave. Dress fills
 * it from the character's skin, lays the saved vest over that and sets it as the player's
 * Inventory. From then on Of finds it there, for the console words and for the leaving handler, so
 * Of needs a player who has been dressed.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Accounts;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Players;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Dressing;

/// <summary>Players wear what they chose when their character was made, and the vest that they had on last time.</summary>
public sealed class Outfits(WorldPlayers players, ICharacterBook characters, ConsoleWords words) : IScopeStart
{
    private const uint PaddedVest = 1801;

    public void OnScopeStart()
    {
        players.Spawning += Dress;
        players.Leaving += player =>
        {
            // Without a vest null is stored, so that one taken off does not come back at the next
            // spawn.
            if (player.Object is not null)
                player.State.Get<Vest>().Item = Of(player).TryGetClothes(EGeometry.Armor, out var vest) ? vest : null;
        };

        words.Add("armor", "armor 50: puts a vest on; 0 takes it off", call => WearVest(Of(call.Player), call.Whole(0)));
        // "off" is no Uniform, so parsing fails and null takes the duty set off, as any other
        // unknown word does.
        words.Add("uniform", "uniform police, uniform off: and medic, media, army, carry, farm", call =>
            Of(call.Player).Wear(Enum.TryParse<Uniform>(call.Text(0), ignoreCase: true, out var uniform) ? uniform : null));
    }

    public Outfit Of(WorldPlayer player) => (Outfit)player.Get<IPlayer>().Info.Inventory!;

    private static void WearVest(Outfit outfit, int durability)
    {
        if (durability > 0)
            outfit.PutOn(EGeometry.Armor, new ItemData(PaddedVest, 1, InventoryCellMetadata.Create(new ArmorCellMetadata(durability, 0)), null));
        else
            outfit.TryRemoveClothes(EGeometry.Armor, out _);
    }

    private void Dress(WorldPlayer player)
    {
        var (look, own) = (player.Get<CustomizationBehaviour>(), new Dictionary<EGeometry, ItemData>());
        if (characters.Find(player.CharacterId) is { } character)
        {
            look.Server.BodySkinId = character.Skin.BodyVariant;
            foreach (var (part, item) in character.Skin.GetClothes())
                own[part] = item;
        }

        // Laid on after the skin's clothes, so the saved vest replaces any armour among them.
        if (player.State.Get<Vest>().Item is { } vest)
            own[EGeometry.Armor] = vest;

        var outfit = new Outfit(look, own);
        // Needed even off duty: Wear copies the clothes into look.Worn, which the constructor
        // leaves alone.
        outfit.Wear(null);
        player.Get<IPlayer>().Info.Inventory = outfit;
    }

    private sealed class Vest
    {
        public ItemData? Item { get; set; }
    }
}
