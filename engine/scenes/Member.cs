using System.Reflection;

namespace Engine;

/// <summary>A property or field of a component class that a scene file can set and a copy takes over.</summary>
internal abstract class Member(string name, Type type)
{
    public string Name { get; } = name;
    public Type Type { get; } = type;
    public virtual bool IsProperty => true;

    public static Member Of(PropertyInfo property)
    {
        var type = typeof(PropertyMember<,>).MakeGenericType(property.DeclaringType!, property.PropertyType);
        return (Member)Activator.CreateInstance(type, property)!;
    }

    public static Member Of(FieldInfo field) => new FieldMember(field);

    /// <summary>Does what an attribute says, as often as the scene is made.</summary>
    public abstract Action<Component> Setter(object? value);

    public abstract void Set(Component component, object? value);

    /// <summary>Copies the member's value from one component to another.</summary>
    public abstract void Copy(Component from, Component to, ObjectCopy copying);

    // Delegates of the exact types neither box nor go through reflection when a panel is made.
    private sealed class PropertyMember<TOwner, TValue>(PropertyInfo property) : Member(property.Name, property.PropertyType) where TOwner : Component
    {
        private readonly Action<TOwner, TValue?> _set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue?>>();
        private Func<TOwner, TValue?>? _get;

        public override Action<Component> Setter(object? value)
        {
            var (set, typed) = (_set, (TValue?)value);
            return component => set((TOwner)component, typed);
        }

        public override void Set(Component component, object? value) => _set((TOwner)component, (TValue?)value);

        public override void Copy(Component from, Component to, ObjectCopy copying)
        {
            _get ??= property.GetMethod!.CreateDelegate<Func<TOwner, TValue?>>();
            var value = _get((TOwner)from);
            if (!typeof(TValue).IsValueType) value = (TValue?)copying.Map(value);
            // Setting one property may touch another, such as a text its key.
            if (!EqualityComparer<TValue?>.Default.Equals(value, _get((TOwner)to))) _set((TOwner)to, value);
        }
    }

    private sealed class FieldMember(FieldInfo field) : Member(field.Name, field.FieldType)
    {
        public override bool IsProperty => false;

        public override Action<Component> Setter(object? value) => component => field.SetValue(component, value);
        public override void Set(Component component, object? value) => field.SetValue(component, value);

        public override void Copy(Component from, Component to, ObjectCopy copying)
        {
            var value = field.GetValue(from);
            // References of a widget to the world around it are its own to find again.
            if (field.DeclaringType!.Assembly == typeof(Component).Assembly && !copying.Contains(value)) return;
            field.SetValue(to, copying.Map(value));
        }
    }
}
