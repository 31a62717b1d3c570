/*
 * Chooses which shape StructurePlans builds for a Structure; Crescent is the default.
 */
namespace KelmSpace;

public enum StructurePlan { Crescent, Wheel, Terraces, Rock, Orchard, Dishes, Beacon, Buoy, Hearth, Shelves, Sun, Bollard }
