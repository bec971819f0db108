/*
 * Keeps one pin over each tagged target, found by its id. AddNametag reads the font size and reach
 * from the config at that moment, so Initialize belongs before it, and tags already shown keep
 * their old values. Every removal goes through RemoveNametag, also when a tag finds its target
 * destroyed.
 */
using Korvane.Game.Core.AdminNametags;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>What administrators read over people and vehicles. It changes while they look.</summary>
public sealed class AdminNametagsView : BaseView
{
    private readonly Dictionary<uint, Tag> _entries = [];
    private AdminNametagsConfig _config = new();

    public void Initialize(AdminNametagsConfig config) => _config = config;

    /// <summary>Somebody who has a tag keeps it.</summary>
    /// <param name="textProvider">Asked each frame, as long as the tag is in sight.</param>
    public void AddNametag(uint id, Transform target, Func<string> textProvider)
    {
        if (_entries.ContainsKey(id))
            return;

        Add(_entries[id] = new Tag(textProvider, _config.FontSize, () => RemoveNametag(id)) { Target = target, Reach = _config.MaxDistance });
    }

    public void RemoveNametag(uint id)
    {
        if (_entries.Remove(id, out var tag))
            tag.Object.Destroy();
    }

    public void Clear()
    {
        // The keys are copied first, so the loop does not walk a dictionary that RemoveNametag is
        // shrinking.
        foreach (var id in _entries.Keys.ToArray())
            RemoveNametag(id);
    }

    private sealed class Tag : WorldPin
    {
        private const float AboveName = 14;

        private readonly Label _text;
        private readonly Func<string> _provider;
        private readonly Action _leave;

        public Tag(Func<string> provider, float size, Action leave)
        {
            (_provider, _leave) = (provider, leave);
            Add(_text = new Label { Size = size, TextAlign = 0.5f, Wraps = true, Width = 150, Glow = Color.Black.WithAlpha(0.7f), Place = Place.Bottom(AboveName) });
            Words = _text;
            Animate();
        }

        protected override void OnEnabled()
        {
            base.OnEnabled();
            Animate();
        }

        protected override bool OnAnimate(float delta)
        {
            // Checked before the text is asked for, since the provider may need the target too.
            // Leaving by the callback also frees the id for a new tag.
            if (Target!.Object.IsDestroyed)
            {
                _leave();
                return false;
            }

            // Out of view the provider is not called and the last text stays.
            if (IsInView)
                _text.Text = _provider();
            return true;
        }
    }
}
