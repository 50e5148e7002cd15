namespace Ruzizezare.Client.Ui.Components;

/// <summary>Stands where a list will be: a small picture, what is missing, and what can be done about it.</summary>
public class EmptyPanel : Panel
{
    private const float Faint = .75f;

    /// <param name="text">The key of a text.</param>
    public EmptyPanel(Node picture, string text, Button? action = null)
    {
        picture.Alpha = Faint;
        Children.Add(picture);
        Children.Add(new Locale(text) { Style = Styles.Label, Align = Align.Center });
        if (action != null)
            Children.Add(action);
    }

    protected override void Build()
    {
        base.Build();
        Padding = 24;
        Gap = 14;
    }
}
