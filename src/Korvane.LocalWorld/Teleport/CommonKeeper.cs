/*
 * Takes the commands and requests that arrive through a player's network objects and passes each
 * to the keeper that owns the matter, such as travels, registry, reports or skills. For commands,
 * the acting player comes from the sender. Orders, prison and release are run as console words in
 * that player's name. Little is kept here: waiting times are asked of WorldTime, and an open
 * request for a new name lies in Renaming on the player's state.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Validation;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Skills;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Nickname;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Teleport;

/// <summary>Answers what players ask of the world itself. What only administrators may do, nobody else can.</summary>
public sealed class CommonKeeper(WorldPlayers players, ICharacterBook characters, Travels travels, WorldTime time, ReportDesk reports,
    ConsoleWords words, Seating seats, Skills skills, Registry registry, StaffRights rights, Ranks ranks, Custody custody, Jail jail)
    : INetworkCommonProviderCommands, INetworkPlayerBehaviourRequests
{
    private const double ReportCooldownSeconds = 60, UnstuckCooldownSeconds = 5;

    private readonly StringValidator _names = new();

    public void CmdTeleportEnded(NetworkCommonProvider provider, ClientConnection sender) => travels.Arrive(sender.Player());

    public void CmdTeleportToPoint(NetworkCommonProvider provider, Vector3 position, Vector3 rotation, ClientConnection sender)
    {
        var player = sender.Player();
        // The sum is finite only if neither part is NaN or infinite, so one test covers both; the
        // height is not used, because SendToStreet takes only a point on the map. Rights are asked
        // last, once the numbers and the jail have let the player through.
        if (float.IsFinite(position.X + position.Z) && player.Answer(jail.Holds(player) ? new("_inJail") : null) == EResult.Success
            && rights.TryUse(sender, "teleport", string.Create(CultureInfo.InvariantCulture, $"{position.X:0} {position.Z:0}"), EAdminLevel.Helper))
            travels.SendToStreet(player, new(position.X, position.Z), withVehicle: seats.DrivenBy(player) is not null);
    }

    public void CmdTeleportToOrderId(NetworkCommonProvider provider, uint orderId, ClientConnection sender) =>
        words.TryRun("goto", [$"{orderId}"], sender.Player(), out _);

    public void CmdRequestUnstuck(NetworkCommonProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        // Custody comes before the waiting time, so an attempt refused for handcuffs doesn't reach
        // the cooldown.
        if (custody.IsLed(player) || seats.IsLockedIn(player))
        {
            player.Answer(new("_inHandcuffs")); // they are wherever the officer takes them, also in a car
            return;
        }

        if (time.Again(player.Holder, "unstuck", UnstuckCooldownSeconds) is { } tooEarly)
        {
            player.Answer(tooEarly);
            return;
        }

        // An officer who is in the world and a player outside any interior lead to the street by
        // the officer; in an interior, or with no such officer, Free decides where to go.
        if (custody.OfficerOf(player) is { Object: not null } officer && string.IsNullOrEmpty(provider.CurrentInterior.SceneName))
            travels.Send(player, travels.FindStreet(new(officer.Position.X, officer.Position.Z)), arrived: Tell); // else it would be a way out of handcuffs
        else
            travels.Free(player, Tell);

        void Tell() => player.Notify(ENotificationType.Log, "_ringUnstuck"); // the next street may be where they stand
    }

    public void CmdSubmitReport(NetworkCommonProvider provider, string message, ClientConnection sender)
    {
        var player = sender.Player();
        var isReadable = PlayerTextUtils.TrySanitize(message, PlayerTextUtils.ReportMaxLength, out var text);
        // The order matters: an unreadable message fails before the waiting time is asked about,
        // so it costs no wait. A message that ends in TooMany has already passed the cooldown
        // test.
        var result = !isReadable ? EReportSubmitResult.Failed
            : time.Again(player.Holder, "report", ReportCooldownSeconds) is not null ? EReportSubmitResult.Cooldown
            : reports.File(player, text) ? EReportSubmitResult.Success : EReportSubmitResult.TooMany;
        provider.Server.TargetReportSubmitted(result);
    }

    public void CmdSubmitNewNickname(NetworkCommonProvider provider, string firstName, string lastName, ClientConnection sender)
    {
        // Nobody takes another name unless they were asked to.
        var player = sender.Player();
        // Without a request the names are dropped without an answer, and so are names that the
        // validator refuses; IsAsked stays set then, so the player can try again.
        if (!player.State.Get<Renaming>().IsAsked || !_names.ValidateName(firstName, out _) || !_names.ValidateSecondName(lastName, out _))
            return;

        if (characters.Find(player.CharacterId) is { } character && characters.IsNameTaken(character, firstName, lastName))
        {
            player.Notify(ENotificationType.Warning, "_nameTaken");
            // The question is put again with the same Admin, and IsAsked stays true, so the next
            // answer is still considered.
            provider.Server.TargetRequestNicknameChange(player.State.Get<Renaming>().Admin);
            return;
        }

        // Cleared only once a name has passed, so one request allows one change.
        player.State.Get<Renaming>().IsAsked = false;
        registry.Rename(player, Registry.Spell(firstName), Registry.Spell(lastName));
    }

    /// <summary>
    /// The word is given minutes while the client sends seconds: 90 becomes 1.5, with a point
    /// whatever the culture. The sign marks the number as a character's, and a null reason becomes
    /// empty text.
    /// </summary>
    public void CmdSendToDemorgan(
        NetworkCommonProvider provider, uint targetCharacterId, float durationSeconds, string reason, ClientConnection sender) => words.TryRun("prison",
        [$"{Subjects.CharacterSign}{targetCharacterId}", (durationSeconds / 60).ToString(CultureInfo.InvariantCulture), reason ?? ""], sender.Player(), out _);

    public void CmdReleaseFromDemorgan(NetworkCommonProvider provider, uint targetCharacterId, ClientConnection sender) =>
        words.TryRun("release", [$"{Subjects.CharacterSign}{targetCharacterId}"], sender.Player(), out _);

    /// <summary>Only officers on duty have one, in a car of the police.</summary>
    public void CmdEnableCarMegaphone(NetworkCommonProvider provider, bool isEnabled, ClientConnection sender)
    {
        var player = sender.Player();
        // Switching off always works, since isEnabled alone makes the result false. Switching on
        // needs duty with the police, a seat and a car of the player's faction; otherwise the
        // value is false and no answer is sent.
        player.Get<SyncDataFromServer>().Server.IsCarMegaphoneEnabled = isEnabled && Memberships.IsOnDuty(player, EFractionFeature.Police)
            && seats.IsSeated(player) && seats.TryGetRide(player, out var car, out _) && car.IsOfFactionOf(player);
    }

    public void CmdSetPlayerSkillLevel(
        NetworkCommonProvider provider, uint targetCharacterId, ESkillType skillType, int level, ClientConnection sender)
    {
        if (MayTeach(sender, targetCharacterId, skillType, $"{skillType} level {level}"))
            skills.SetLevel(Holder.Character(targetCharacterId), skillType, level);
    }

    public void CmdSetPlayerSkillProgress(
        NetworkCommonProvider provider, uint targetCharacterId, ESkillType skillType, long progress, ClientConnection sender)
    {
        if (MayTeach(sender, targetCharacterId, skillType, $"{skillType} progress {progress}"))
            skills.SetProgress(Holder.Character(targetCharacterId), skillType, progress);
    }

    /// <summary>
    /// The "or" belongs to the pattern, so both skills go through the tests that follow. The
    /// character must exist and not rank above the sender, though an equal rank passes; rights are
    /// asked last, with the change as text.
    /// </summary>
    private bool MayTeach(ClientConnection sender, uint character, ESkillType skill, string what) =>
        skill is ESkillType.Farming or ESkillType.Fishing && characters.Find(character) is not null && ranks.Of(character) <= sender.Player().AdminLevel
        && rights.TryUse(sender, "skill", $"{Subjects.CharacterSign}{character} {what}", EAdminLevel.Admin);

    public void SetCharacterName(NetworkPlayerBehaviour body, string firstName, string lastName)
    {
        if (players.FindObject(body.NetId) is { } player)
            registry.Rename(player, firstName, lastName);
    }

    public void SetCharacterId(NetworkPlayerBehaviour body, uint characterId) =>
        Log.Warning($"{players.FindObject(body.NetId)} can't become character {characterId}: that is settled when somebody connects");

    public void SetPositionAndRotation(NetworkPlayerBehaviour body, Vector3 position, Vector3 rotation)
    {
        // Only the turn about the vertical axis is kept, as yaw; a body without a known player is
        // ignored.
        if (players.FindObject(body.NetId) is { } player)
            travels.Send(player, position, yaw: rotation.Y);
    }

    /// <summary>Everybody sees each journey.</summary>
    public void SetPositionAndRotationForAll(NetworkPlayerBehaviour body, Vector3 position, Vector3 rotation) =>
        SetPositionAndRotation(body, position, rotation);

    /// <summary>
    /// No provider, no interior or an empty scene name all count as outside, which is the Default
    /// dimension; only a named room answers with its own type.
    /// </summary>
    public bool InDimension(NetworkPlayerBehaviour body, EDimensionType type) =>
        body.Object.Find<NetworkCommonProvider>()?.CurrentInterior is { SceneName.Length: > 0 } room ? room.Type == type : type == EDimensionType.Default;
}
