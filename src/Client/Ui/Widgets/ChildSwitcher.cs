namespace Ruzizezare.Client.Ui;

/// <summary>Shows one of its children at a time, by name.</summary>
public class ChildSwitcher : Node
{
    public void Switch(string childName)
    {
        foreach (var child in Children)
            child.Active = child.Name == childName;
    }
}
