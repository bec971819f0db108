using Korvane.Game.Infrastructure.References;
using Quillon.Assets;

namespace Korvane.Game.Meta.NPC;

/// <summary>Every talk and every look that a client can show.</summary>
public sealed record NpcServiceConfig
{
    public IReadOnlyList<NpcDialogConfig> NpcDialogConfigs { get; init; } = [];
    public IReadOnlyList<NpcSkinRef> SkinRefs { get; init; } = [];

    public bool TryGetDialog(string id, out DialogPart dialog)
    {
        var found = NpcDialogConfigs.FirstOrDefault(config => config.IdRef.Id == id);
        dialog = found?.Dialog ?? DialogPart.Silence;
        return found is not null;
    }
}

public sealed record NpcSkinRef(string Id, AssetReference SkinRef);

public sealed record DialogNpcIdReference(string Id) : StringIdReference(Id);

public sealed record NpcDialogConfig(DialogNpcIdReference IdRef, DialogPart Dialog);

/// <summary>What they say, and what the player can answer.</summary>
public sealed record DialogPart(string PhraseLocalizeKey, params IReadOnlyList<Answer> Answers)
{
    public static readonly DialogPart Silence = new("");

    public bool IsBackHided { get; init; }
}

/// <param name="Text">A key, unless it is not localized.</param>
public sealed record Answer(string Text)
{
    /// <summary>Share of a row.</summary>
    public float ButtonSize { get; init; } = 1;

    public bool IsLocalized { get; init; } = true;

    /// <summary>The one that matters most.</summary>
    public bool IsHead { get; init; }

    /// <summary>What the server does; empty for nothing.</summary>
    public string AnswerId { get; init; } = "";

    /// <summary>It ends the talk, so that there need not be another way out.</summary>
    public bool IsExit { get; init; }

    /// <summary>How the talk goes on; null ends it.</summary>
    public DialogPart? ChildDialog { get; init; }
}
