using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Names the key that does the same as a button, once the pointer has rested on it.</summary>
public static class KeyTip
{
    private const float RestSeconds = .7f, FadeSeconds = .12f;
    private const int OverTheScreen = 3;

    /// <param name="keys">The key of a text.</param>
    /// <param name="works">Whether the key would do anything now; left out, it is as with a click.</param>
    public static void AddTo(Pressable button, string keys, Func<bool>? works = null)
    {
        Tip? tip = null;
        button.Clicked += Hide;
        button.Hovered += inside =>
        {
            Hide();
            if (inside && Works())
                button.After(RestSeconds, Show, nameof(KeyTip));
        };

        bool Works() => (works?.Invoke() ?? button.InvitesClick) && button.Stage.Input.IsWithinReach(button);

        void Hide()
        {
            button.CancelCalls(nameof(KeyTip));
            tip?.Destroy();
            tip = null;
        }

        void Show()
        {
            if (!button.IsActive)
                return;
            tip = new Tip { Alpha = 0, CatchesPointer = false, Layer = OverTheScreen, Children = { new Locale(keys) { Style = Styles.Tip with { Weight = 700 }, MaxLines = 1 } } };
            button.Children.Add(tip);
            tip.PointAt(button);
            tip.FadeTo(1, FadeSeconds);
            // The key may be pressed while its name is read.
            tip.Every(FadeSeconds, () =>
            {
                if (!Works())
                    Hide();
            });
        }
    }
}
